/*
 * Answers from the settings at each call and keeps no state of its own.
 */
#pragma once

#include "game/customers/looks/ICustomerEmotionHelper.h"

namespace data {
class ISettingsDict;
}

namespace customers {

class CustomerEmotionHelper final : public ICustomerEmotionHelper {
 public:
  explicit CustomerEmotionHelper(ISettingsDict& settings) : _settings(settings) {}

  bool CheckEmotionChance(CustomerEmotionState state) const override;
  std::string GetEmotionSprite(BubbleEmotionState state) const override;

 private:
  // Draws a topic by weight, or takes `hello` if the settings list none.
  std::string AnyTopic() const;

  ISettingsDict& _settings;
};

}  // namespace customers
