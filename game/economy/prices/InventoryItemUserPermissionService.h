#pragma once

#include <memory>

#include "game/economy/prices/PaymentContext.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace economy {

enum class FlowIndicator { Interrupt, RemoveFromPossibleItemsAndContinue, Continue };

// Asks the player before a payment takes goods that he has locked, or that are rarer than necessary. His
// answers are stored in the payment's context.
class InventoryItemUserPermissionService {
 public:
  explicit InventoryItemUserPermissionService(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}

  // Returns `Interrupt` if the player is now being asked whether he pays with this item, and
  // `RemoveFromPossibleItemsAndContinue` if he has refused.
  FlowIndicator AskUserUseItemPermissionIfNeed(const std::shared_ptr<inventory::InventoryItem>& item,
                                               Rarity minRarity,
                                               const std::shared_ptr<PaymentContext>& context) const;

 private:
  IRKCommandDispatcher& _dispatcher;
};

}  // namespace economy
