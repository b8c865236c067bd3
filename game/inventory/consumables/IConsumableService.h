#pragma once

#include "game/inventory/consumables/ConsumptionAction.h"
#include "game/inventory/misc/IMiscItemsManager.h"

namespace inventory {

// The player's consumables, and the ways of using them.
class IConsumableService {
 public:
  using Stack = IMiscItemsManager::Stack;
  using Stacks = IMiscItemsManager::Stacks;

  virtual ~IConsumableService() = default;

  virtual const Stacks& items() const = 0;
  virtual Stack GetItem(std::string_view ident) const = 0;  // null if the player has none
  virtual Stacks GetVisibleItems() const = 0;               // without those that the data marks as hidden
  Stacks GetConsumables() const { return GetVisibleItems(); }

  virtual Ref<ConsumptionAction> GetConsumptionActionContext(ConsumptionActionType actionType) const = 0;
};

}  // namespace inventory
