/*
 * Keeps the counts of misc items and reports each addition or removal through onChangeItems. Calls
 * by ident look up the template first, then join the path of the calls by template: change the
 * storage, then pass the resulting stack through Tell. Server records take that same path, one by
 * one, with ItemSource::Sync.
 */
#include "game/inventory/misc/MiscItemsManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/payloads/shop/InventoryPayloads.h"
#include "game/data/items/IMiscItemsLibrary.h"

namespace inventory {

MiscItemStorage::Stack MiscItemStorage::Find(std::string_view ident) const {
  // A type name is a tag too, so the tag list may hold other items. The comparison accepts only
  // the ident itself.
  for (const Stack& stack : GetItems(ident))
    if (stack->item->ident == ident) return stack;
  return nullptr;
}

MiscItemStorage::Stack MiscItemStorage::AddItem(const MiscItemTemplate& template_, int32_t count) {
  return Pile(Find(template_.ident), &template_, count, {template_.ident, NameOf(template_.type)});
}

MiscItemStorage::Stack MiscItemStorage::RemoveItems(const MiscItemTemplate& template_, int32_t count) {
  Stack stack = Find(template_.ident);
  if (stack) Take(stack, count, {template_.ident, NameOf(stack->item->type)});
  return stack;
}

void MiscItemsManager::BindHandlers(Handlers& on) { on(&MiscItemsManager::SyncMiscItems); }

void MiscItemsManager::SyncMiscItems(const RKSyncMiscItemsCommand& sync) {
  // Counts are added to what is stored; nothing is cleared here. Records with an unknown ident
  // still raise the event, with a null stack.
  for (const RKMiscItem& record : sync.data) AddItems(record.ident, record.count, ItemSource::Sync);
}

IMiscItemsManager::Stack MiscItemsManager::AddItems(std::string_view ident, int32_t count,
                                                    ItemSource itemSource) {
  const MiscItemTemplate* template_ = _library[ident];
  return template_ ? AddItems(*template_, count, itemSource) : Tell(nullptr, count, itemSource);
}

IMiscItemsManager::Stack MiscItemsManager::AddItems(const MiscItemTemplate& template_, int32_t count,
                                                    ItemSource itemSource) {
  return Tell(_storage.AddItem(template_, count), count, itemSource);
}

IMiscItemsManager::Stack MiscItemsManager::RemoveItems(const MiscItemTemplate& template_, int32_t count,
                                                       ItemSource itemSource) {
  // The change is reported as negative: removing 3 raises -3.
  return Tell(_storage.RemoveItems(template_, count), -count, itemSource);
}

IMiscItemsManager::Stack MiscItemsManager::Tell(Stack stack, int32_t change, ItemSource itemSource) {
  // Raised after the storage has changed, so a listener that calls GetCount reads the new number.
  onChangeItems.Raise(stack, change, itemSource);
  return stack;
}

}  // namespace inventory
