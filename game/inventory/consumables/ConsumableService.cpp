/*
 * Builds one action for each way of using consumables when it is created, then hands out these
 * actions and the player's own consumables, whose stacks stay with the item manager.
 */
#include "game/inventory/consumables/ConsumableService.h"

#include "game/data/items/IMiscItemsLibrary.h"

namespace inventory {

ConsumableService::ConsumableService(IMiscItemsManager& miscItems, IMiscItemsLibrary& library)
    : _miscItems(miscItems) {
  ConsumptionAction::Consumables consumables;
  for (const MiscItemTemplate* item : library.entries())
    if (item->consumableExtra) consumables.push_back({item});
  // Every action is offered the full list, and the factory keeps only what fits, so one consumable
  // can end up in several actions.
  for (ConsumptionActionType type : EnumValues<ConsumptionActionType>())
    _actions.Set(type, ConsumptionActionFactory::Create(type, consumables));
}

IConsumableService::Stack ConsumableService::GetItem(std::string_view ident) const {
  Stack stack = _miscItems.GetItemStack(ident);
  return stack && stack->item->type == MiscType::consumable ? stack : nullptr;
}

IConsumableService::Stacks ConsumableService::GetVisibleItems() const {
  // This is a copy, so erasing hidden stacks leaves the manager's list alone.
  Stacks visible = items();
  std::erase_if(visible, [](const Stack& stack) { return stack->item->hidden; });
  return visible;
}

Ref<ConsumptionAction> ConsumableService::GetConsumptionActionContext(
    ConsumptionActionType actionType) const {
  const auto* action = _actions.Find(actionType);
  return action ? action->get() : nullptr;
}

}  // namespace inventory
