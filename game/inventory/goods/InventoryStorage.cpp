/*
 * Files each stack of goods under its ident, type and subtype, and counts the changes made during
 * a frame. Adding and removing only raise the counter; the frame loop later calls
 * SendCountTriggers, which turns the count into commands.
 */
#include "game/inventory/goods/InventoryStorage.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "engine/scene/FrameLoop.h"

namespace inventory {

InventoryStorage::InventoryStorage(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {
  TheFrameLoop().at(FramePhase::endOfFrame).Add(this, &InventoryStorage::SendCountTriggers);
}

InventoryStorage::Stack InventoryStorage::FindStackFor(std::string_view ident, Rarity rarity,
                                                       const ItemExtra& enchant,
                                                       const ItemExtra& socket) const {
  // GetItems also finds items of the type or subtype `ident`.
  for (const Stack& stack : GetItems(ident)) {
    const InventoryItem& item = *stack->item;
    // The tag only narrows the search. Two swords with one ident but different rarity share the
    // tag and still need separate stacks.
    if (item.ident() == ident && item.rarity() == rarity && item.enchant() == enchant &&
        item.socket() == socket)
      return stack;
  }
  return nullptr;
}

InventoryStorage::Stack InventoryStorage::AddItem(const std::shared_ptr<InventoryItem>& item, int32_t count) {
  ++_triggersDue;
  return Pile(FindStackFor(item->ident(), item->rarity(), item->enchant(), item->socket()), item, count,
              {item->ident(), item->type(), item->subtype()});
}

void InventoryStorage::RemoveItems(const Stack& stack, int32_t count) {
  ++_triggersDue;
  Take(stack, count, {stack->item->ident(), stack->item->type(), stack->item->subtype()});
}

void InventoryStorage::SendCountTriggers() {
  // The counter is zeroed before the first dispatch, so a change made by a handler waits for the
  // next call instead of prolonging this loop. Three changes in a frame send three triggers.
  for (int32_t due = std::exchange(_triggersDue, 0); due > 0; --due)
    _dispatcher.DispatchCommand(InvItemsCountTrigger());
}

}  // namespace inventory
