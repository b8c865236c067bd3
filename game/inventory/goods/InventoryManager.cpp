/*
 * Creates goods from the library's templates, keeps them as stacks in `_storage` and announces
 * changes of their counts. Synced records and local additions take the same path: the ident is
 * resolved to a template, the item is stored, and onStackChanged is raised. Breaking and locking
 * change the local state first and then send a command, without waiting for the server's answer.
 */
#include "game/inventory/goods/InventoryManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/shop/InventoryPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/data/items/IInventoryLibrary.h"
#include "libs/logging/CustomLog.h"

namespace inventory {
namespace {

// The server's records hold a list, but an item has at most one enchantment and one socket
// content, so only the first entry counts. A missing or empty list gives nullopt.
ItemExtra FirstOf(const std::optional<std::vector<std::string>>& list) {
  return list && !list->empty() ? ItemExtra(list->front()) : std::nullopt;
}

// Adds up in 64 bits and caps the result: two stacks of 2,000,000,000 give 2,147,483,647 instead
// of an overflow. An empty predicate counts every stack.
int32_t CountOf(const IInventoryManager::Stacks& stacks, const IInventoryManager::Predicate& predicate) {
  int64_t count = 0;
  for (const IInventoryManager::Stack& stack : stacks)
    if (!predicate || predicate(*stack)) count += stack->count;
  return int32_t(std::min<int64_t>(count, INT32_MAX));
}

}  // namespace

InventoryManager::InventoryManager(IInventoryLibrary& library, Ref<craft::IBlueprintManager> blueprints,
                                   IRKCommandServer& server, IRKCommandDispatcher& dispatcher,
                                   IServerTimeModel& time)
    : _library(library),
      _blueprints(std::move(blueprints)),
      _server(server),
      _time(time),
      _storage(dispatcher) {}

void InventoryManager::BindHandlers(Handlers& on) { on(&InventoryManager::SyncInventory); }

void InventoryManager::SyncInventory(const RKSyncInventoryCommand& command) {
  for (const RKInventoryItem& record : command.data) {
    // A record whose rarity can't be read, or whose ident the library doesn't know, is skipped
    // without stopping the sync. A count below 1 is taken as 1.
    const std::optional<Rarity> rarity = record.rarityEnum();
    Stack stack = rarity ? AddItemToInventory(record.ident, std::max(record.count, 1), ItemSource::Sync,
                                              *rarity, FirstOf(record.enchant), FirstOf(record.socket), false)
                         : nullptr;
    if (!stack) continue;
    // The record's own time is used, which is why AddItemToInventory was called with
    // `logChangeTime` false. Time and lock are set on the item of the returned stack, since that
    // is the object that stands for the goods.
    stack->item->SetChangeTime(record.last_adding_time);
    stack->item->SetLock(record.locked == 1);
  }
}

std::shared_ptr<InventoryItem> InventoryManager::CreateItemPreview(const InventoryItemTemplate& template_,
                                                                   Rarity rarity, ItemExtra enchant,
                                                                   ItemExtra socket) const {
  return std::make_shared<InventoryItem>(template_, _blueprints, rarity, std::move(enchant),
                                         std::move(socket));
}

std::shared_ptr<InventoryItem> InventoryManager::CreateItemPreview(std::string_view ident, Rarity rarity,
                                                                   ItemExtra enchant,
                                                                   ItemExtra socket) const {
  const InventoryItemTemplate* template_ = _library[ident];
  return template_ ? CreateItemPreview(*template_, rarity, std::move(enchant), std::move(socket)) : nullptr;
}

// The preview takes over the record's lock but not its count or adding time.
std::shared_ptr<InventoryItem> InventoryManager::CreateItemPreview(const RKInventoryItem& record) const {
  const std::optional<Rarity> rarity = record.rarityEnum();
  if (!rarity) return nullptr;
  auto item = CreateItemPreview(record.ident, *rarity, FirstOf(record.enchant), FirstOf(record.socket));
  if (item) item->SetLock(record.locked != 0);
  return item;
}

IInventoryManager::Stack InventoryManager::GetStackFor(const RKInventoryItem& record) const {
  const std::optional<Rarity> rarity = record.rarityEnum();
  return rarity ? GetStackFor(record.ident, *rarity, FirstOf(record.enchant), FirstOf(record.socket))
                : nullptr;
}

// The tags select the candidates in the storage, and the predicate then checks the remaining
// criteria.
IInventoryManager::Stacks InventoryManager::GetStacksFor(const InventoryFilter& filter) const {
  return _storage.GetItems(filter.tags,
                           [&](const InventoryStack& stack) { return filter.FitsSecondaryFilters(stack); });
}

int32_t InventoryManager::GetItemsCount(const Predicate& predicate) const {
  return CountOf(stacks(), predicate);
}

int32_t InventoryManager::GetItemsCount(std::string_view tag, const Predicate& predicate) const {
  return CountOf(GetStacksFor(tag), predicate);
}

IInventoryManager::Stack InventoryManager::AddItemToInventory(const InventoryItemTemplate& template_,
                                                              int32_t count, ItemSource source, Rarity rarity,
                                                              const ItemExtra& enchant,
                                                              const ItemExtra& socket, bool logChangeTime) {
  // From here on, use the item of the returned stack, not the one just created: the storage
  // decides which object stands for the stack. The change time therefore applies to the stack as a
  // whole.
  Stack stack = _storage.AddItem(CreateItemPreview(template_, rarity, enchant, socket), count);
  onStackChanged.Shoot(stack, source, count);
  if (logChangeTime) stack->item->SetChangeTime(_time.GetTime());
  return stack;
}

IInventoryManager::Stack InventoryManager::AddItemToInventory(std::string_view ident, int32_t count,
                                                              ItemSource source, Rarity rarity,
                                                              const ItemExtra& enchant,
                                                              const ItemExtra& socket, bool logChangeTime) {
  const InventoryItemTemplate* template_ = _library[ident];
  // For an unknown ident, nothing is stored and no event is raised.
  if (!template_) return nullptr;
  return AddItemToInventory(*template_, count, source, rarity, enchant, socket, logChangeTime);
}

void InventoryManager::RemoveItemFromInventory(const InventoryItemTemplate& template_, int32_t count,
                                               ItemSource source, Rarity rarity, const ItemExtra& enchant,
                                               const ItemExtra& socket) {
  // `enchant` and `socket` may belong to the item that is being removed, as in BreakInventoryItem,
  // so they must not be read after RemoveItems. The local `stack` keeps the stack alive for the
  // listeners even if the storage drops it.
  Stack stack = GetStackFor(template_.ident, rarity, enchant, socket);
  if (!stack) return;
  _storage.RemoveItems(stack, count);
  // The change is negative for a removal: taking away 3 pieces reports -3.
  onStackChanged.Shoot(stack, source, -count);
}

void InventoryManager::BreakInventoryItem(const InventoryItem& item, int32_t count) {
  // The command is created first, because `item` may be destroyed with its stack.
  RKBreakInventoryItemCommand command{.item = item.ToRKInventoryItem(count)};
  RemoveItemFromInventory(item.template_(), count, ItemSource::HeroGear, item.rarity(), item.enchant(),
                          item.socket());
  // The goods are already gone locally at this point, so a refusal can't simply be ignored;
  // `ifRefused` selects the reaction.
  _server.SendTransactionToServer(std::move(command), {.ifRefused = IfRefused::connectAnew});
}

void InventoryManager::SetLock(const InventoryItem& item, bool isLocked) {
  // `item` may be a separate object, such as a preview, so the lock is set on the inventory's own
  // item with the same ident, rarity, enchantment and socket.
  Stack stack = GetStackFor(item);
  if (!stack) return CustomLog::LogError("Lock supported only for items in inventory");
  if (stack->item->isLocked() == isLocked) return;  // the command toggles the server's lock
  stack->item->SetLock(isLocked);
  // This makes StockService take the items off the showcases, before the server refuses to move locked ones.
  if (isLocked) onStackLocked.Shoot(stack);
  // A lock applies to the whole stack, so the record carries the stack's full count.
  _server.SendTransactionToServer(
      RKLockInventoryCommand{.item = stack->item->ToRKInventoryItem(stack->count)}, {});
}

}  // namespace inventory
