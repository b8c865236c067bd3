#pragma once

#include <string>

#include "game/customers/bubbles/BubbleEmotionState.h"

namespace customers {

// Whether a customer shows what he feels, and by which picture.
class ICustomerEmotionHelper {
 public:
  virtual ~ICustomerEmotionHelper() = default;
  virtual bool CheckEmotionChance(CustomerEmotionState state) const = 0;
  // For a chat, the picture of a random topic. Empty, and an error in the log, for a state without a picture
  // of its own.
  virtual std::string GetEmotionSprite(BubbleEmotionState state) const = 0;
};

}  // namespace customers
