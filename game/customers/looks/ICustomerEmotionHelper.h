#pragma once

#include <string>

#include "game/customers/bubbles/BubbleEmotionState.h"

namespace customers {

// Decides whether a customer shows an emotion, and with which picture.
class ICustomerEmotionHelper {
 public:
  virtual ~ICustomerEmotionHelper() = default;
  virtual bool CheckEmotionChance(CustomerEmotionState state) const = 0;
  // For `Dialog` the picture of a random topic. For a state without a picture, logs an error and returns an
  // empty text.
  virtual std::string GetEmotionSprite(BubbleEmotionState state) const = 0;
};

}  // namespace customers
