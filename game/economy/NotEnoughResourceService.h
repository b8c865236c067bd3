/*
 * Answers each call at once and remembers nothing: depending on the call, listeners get an event,
 * the player gets a warning through the dispatcher, or both, or neither.
 */
#pragma once

#include "game/economy/INotEnoughResourceService.h"
#include "gui/hud/WarningCode.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace economy {

class NotEnoughResourceService final : public INotEnoughResourceService {
 public:
  explicit NotEnoughResourceService(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}

  void NotEnoughResource(ResourceType type, bool showWarning) override;
  void NotEnoughResource(const PriceContainer& price, bool showWarning) override;
  void FurnitureLimitReached(bool showWarning) override;
  void ShopItemsLimitReached(bool showWarning) override;
  void LockedButtonClick(gui::ButtonLockReasons reason, const std::any& context) override;

 private:
  // Dispatches unconditionally, so callers test `showWarning` first.
  void Warn(gui::WarningCode code);

  IRKCommandDispatcher& _dispatcher;
};

}  // namespace economy
