/*
 * Gives access to the player's consumables, read from the item manager, and to the actions that
 * use them.
 */
#pragma once

#include "game/inventory/consumables/IConsumableService.h"

namespace data {
class IMiscItemsLibrary;
}

namespace inventory {

class ConsumableService final : public IConsumableService {
 public:
  ConsumableService(IMiscItemsManager& miscItems, IMiscItemsLibrary& library);

  const Stacks& items() const override { return _miscItems.GetItemsStacksByType(MiscType::consumable); }
  Stack GetItem(std::string_view ident) const override;
  Stacks GetVisibleItems() const override;
  Ref<ConsumptionAction> GetConsumptionActionContext(ConsumptionActionType actionType) const override;

 private:
  IMiscItemsManager& _miscItems;
  // Owned here and filled only in the constructor, so the same action objects, with their caches,
  // serve every call.
  OrderedMap<ConsumptionActionType, std::unique_ptr<ConsumptionAction>> _actions;
};

}  // namespace inventory
