#pragma once

#include <string>

#include "game/customers/bubbles/BubbleEmotionState.h"

namespace customers {

// Decides whether a customer shows an emotion, and with which picture.
class ICustomerEmotionHelper {
 public:
  virtual ~ICustomerEmotionHelper() = default;
  virtual bool CheckEmotionChance(CustomerEmotionState state) const = 0;
  // The name of the emotion's picture; for `Dialog`, one of several at random. If there is none, logs an
  // error and returns an empty text.
  virtual std::string GetEmotionSprite(BubbleEmotionState state) const = 0;
};

}  // namespace customers
