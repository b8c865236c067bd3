/*
 * Charges prices through IPriceService and, when that fails, dispatches a GUI trigger so that the
 * player learns why.
 */
#include "game/shop/Paying.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "gui/core/GUITriggers.h"

namespace shop {

bool PayOrWarn(economy::IPriceService::Prices prices) {
  if (prices.empty() || LazyInjection<economy::IPriceService>()->TryPay(prices)) return true;
  // Only the first price picks the warning, even when there are several. If its item isn't the
  // name of a ResourceType, the warning is for `defaultValue`.
  ResourceType lacking = ParseEnum<ResourceType>(prices.front().item).value_or(ResourceType::defaultValue);
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      gui::ShowWarningTrigger::Of(gui::GetWarningForResource(lacking)));
  return false;
}

bool PayOrShowError(const PriceContainer& price) {
  return LazyInjection<economy::IPriceService>()->TryPay(price, [](const std::string& message) {
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(gui::ShowErrorTrigger{.message = message});
  });
}

}  // namespace shop
