/*
 * Wraps TryPay so that a failed payment also informs the player. The returned refund doubles as
 * the result: empty means that nothing was paid.
 */
#include "game/economy/prices/Paying.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "gui/core/GUITriggers.h"

namespace economy {

IPriceService::Refund PayOrWarn(IPriceService::Prices prices) {
  if (auto refund = LazyInjection<IPriceService>()->TryPay(prices)) return refund;
  // Reads the first price, so `prices` must not be empty when payment fails. An item that isn't a
  // resource falls back to `defaultValue`.
  ResourceType lacking = ParseEnum<ResourceType>(prices.front().item).value_or(ResourceType::defaultValue);
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      gui::ShowWarningTrigger::Of(gui::GetWarningForResource(lacking)));
  return {};
}

IPriceService::Refund PayOrShowError(const PriceContainer& price) {
  return LazyInjection<IPriceService>()->TryPay(price, [](const std::string& message) {
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(gui::ShowErrorTrigger{.message = message});
  });
}

}  // namespace economy
