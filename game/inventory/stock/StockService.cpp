/*
 * Keeps the showcases in step with the furniture, the inventory and the server. Put and Take
 * change a slot together with _stockItemsCount, which counts the displayed items by address over
 * all showcases. Player actions and inventory changes also go through PutAndSend or TellOfRemoval,
 * which inform the server; syncs and removed furniture use Put or Empty alone and send nothing.
 * _stocks is sorted by priceCoefficient, the highest first, so a search can return its first
 * match. SortStocks must therefore run after a showcase is added or its coefficient changes.
 */
#include "game/inventory/stock/StockService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/shop/InventoryPayloads.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace inventory {
namespace {

// The context matters just for ItemSource::Inventory. A source without a case, such as Sync, is
// logged and becomes undefined.
ItemActionSource ActionSourceOf(ItemSource source, ItemStockContext context) {
  switch (source) {
    case ItemSource::Craft:
      return ItemActionSource::craft;
    case ItemSource::Inventory:
      return context == ItemStockContext::manual ? ItemActionSource::manual : ItemActionSource::inventory;
    case ItemSource::Bought:
      return ItemActionSource::sale;
    case ItemSource::Reward:
      return ItemActionSource::reward;
    case ItemSource::HeroGear:
      return ItemActionSource::hero_gear;
    case ItemSource::Offer:
      return ItemActionSource::offer;
    default:
      CustomLog::LogError("Action source undefined : item source = " + NameOf(source));
      return ItemActionSource::undefined;
  }
}

bool Refuse(std::string_view why) {
  CustomLog::LogError(why);
  return false;
}

}  // namespace

StockService::StockService(shop::IMapItemManager& mapItems, IRKCommandServer& server,
                           IRKCommandDispatcher& dispatcher, IInventoryManager& inventory)
    : _server(server), _dispatcher(dispatcher), _inventory(inventory) {
  inventory.onStackChanged.AddListener(this, &StockService::OnStackChanged,
                                       TavrekEventListenerStrategy::Persistent);
  inventory.onStackLocked.AddListener(this, &StockService::OnStackLocked,
                                      TavrekEventListenerStrategy::Persistent);
  mapItems.onInitMapItems.Add(this, &StockService::OnInitMapItems);
  mapItems.onAddMapItem.Add(this, &StockService::OnAddMapItem);
  mapItems.onDeleteMapItem.Add(this, &StockService::OnDeleteMapItem);
  mapItems.onUpgradeMapItemComplete.Add(this, &StockService::OnUpgradeMapItem);
}

// ---- IStockService

bool StockService::AddToStock(std::string_view stockId, Item inventoryItem, ItemSource source,
                              ItemStockContext context, int32_t slotId) {
  if (inventoryItem->isLocked()) return Refuse("Trying to add lockedItem to stock, aborting!");
  Stock stock = Require(stockId);
  // Look for the stack again: it may have been sold while the player was choosing.
  IInventoryManager::Stack stack = _inventory.GetStackFor(*inventoryItem);
  // Passes on the item of the inventory's stack and not the caller's, because the counts go by
  // address and a copy would be counted apart. A stack that is gone or has nothing to spare gives
  // false without a log entry.
  return stock && stack && HasSpare(*stack) && PutAndSend(*stock, stack->item, {source, context}, slotId);
}

bool StockService::RemoveFromStock(std::string_view stockId, Item inventoryItem, ItemSource source,
                                   ItemStockContext context, int32_t slotId) {
  Stock stock = Require(stockId);
  if (!stock) return false;
  const SlotBinding* slot = stock->GetSlot(slotId);
  // An id outside the showcase, such as AnySlot, means a search for the item. A valid id must name
  // the slot that holds this very object.
  if (!slot) slot = stock->GetSlotWith(*inventoryItem);
  if (!slot || slot->item != inventoryItem) return Refuse(Format("Stock {0} dont have item", stockId));

  // Read before Take, which may free a slot and so change the answer.
  bool wasFilled = !stock->hasFreeSlots();
  Take(*stock, slot->id);
  TellOfRemoval(*stock, inventoryItem, {source, context});
  _dispatcher.DispatchCommand(
      FillShowcaseActionTrigger{.uid = stock->stockId(), .wasOrBecameFilled = wasFilled});
  return true;
}

int32_t StockService::CountInStock(const InventoryItem& inventoryItem) const {
  auto found = _stockItemsCount.find(&inventoryItem);
  return found == _stockItemsCount.end() ? 0 : found->second;
}

IStockService::Container StockService::GetPossibleStockFor(const InventoryItem& inventoryItem) const {
  for (const Stock& stock : _stocks)
    if (stock->HasPlaceFor(inventoryItem)) return stock;
  return nullptr;
}

IStockService::Container StockService::GetBestStockWithItem(std::string_view ident, Rarity rarity) const {
  for (const Stock& stock : _stocks)
    if (stock->HasItem(ident, rarity)) return stock;
  return nullptr;
}

void StockService::SyncStockContainers(const RKSyncStockCommand& command) {
  // Works on a copy, because Put raises events and a listener may change _stocks. The goods come
  // from the server here, so Put is called directly and nothing is sent back.
  for (const Stock& stock : std::vector(_stocks)) {
    Empty(*stock);
    // A showcase that the command doesn't mention stays empty.
    const std::vector<RKInventoryItem>* shown = command.data.Find(stock->stockId());
    if (!shown) continue;
    for (const RKInventoryItem& record : *shown)
      if (record.ident.empty())
        CustomLog::LogError("Null element in showcase. Why?!");
      else if (IInventoryManager::Stack stack = _inventory.GetStackFor(record))
        Put(*stock, stack->item, ItemSource::Sync, AnySlot);
      else
        CustomLog::LogError(Format("{0} is on a showcase, but not in the inventory", record.ident));
  }
}

// ---- the furniture

void StockService::OnInitMapItems(const std::vector<shop::MapItemWrapperPtr>& mapItems) {
  // The copy lets the loop erase from _stocks. Showcases that remain keep their container object,
  // so whoever holds or listens to it stays connected. No goods are put on display here.
  for (const Stock& stock : std::vector(_stocks))
    if (std::ranges::none_of(mapItems,
                             [&](const auto& mapItem) { return mapItem->id == stock->stockId(); })) {
      Empty(*stock);
      std::erase(_stocks, stock);
    }
  for (const shop::MapItemWrapperPtr& mapItem : mapItems) CreateStock(*mapItem);
  SortStocks();
}

void StockService::OnAddMapItem(const shop::MapItemWrapperPtr& mapItem) {
  Stock stock = CreateStock(*mapItem);
  if (!stock) return;
  SortStocks();
  FillStock(*stock);
}

// Sends nothing, because the server takes the goods off the removed furniture by itself.
void StockService::OnDeleteMapItem(const shop::MapItemWrapperPtr& mapItem) {
  Stock stock = Find(mapItem->id);
  if (!stock) return;
  // The showcase leaves the list first, so that searches no longer find it. Dispose then cuts off
  // the container's listeners before Empty lowers the counts, which makes the goods spare again.
  // The local `stock` keeps the container alive for the listeners of onStockRemoved.
  std::erase(_stocks, stock);
  stock->Dispose();
  Empty(*stock);
  onStockRemoved.Shoot(stock);
}

void StockService::OnUpgradeMapItem(const shop::MapItemWrapperPtr& mapItem) {
  if (mapItem->template_().item_slots.empty()) return;
  Stock stock = Require(mapItem->id);
  if (!stock) return;
  // Listeners get the container while it still has its old level. The goods stay in their slots,
  // and FillStock below uses the newly unlocked ones.
  onStockRemoved.Shoot(stock);
  stock->SetNewMapItemLevel(mapItem->currentLvlTemplate());
  SortStocks();
  FillStock(*stock);
}

// Returns null for furniture that can't show goods.
StockService::Stock StockService::CreateStock(const shop::MapItemWrapper& mapItem) {
  if (mapItem.template_().item_slots.empty()) return nullptr;
  Stock stock = Find(mapItem.id);
  // If the server sends the furniture again during the game, the items on display stay.
  if (stock && _dispatcher.syncComplete()) {
    stock->SetNewMapItemLevel(mapItem.currentLvlTemplate());
    return stock;
  }
  if (!stock) _stocks.push_back(stock = std::make_shared<StockContainer>(mapItem.id));
  // StockContainer::Sync drops the slots without touching _stockItemsCount, so the items must be
  // taken out one by one before it. Otherwise they would go on counting as displayed.
  Empty(*stock);
  stock->Sync(mapItem.currentLvlTemplate(), mapItem.template_().item_slots);
  return stock;
}

void StockService::SortStocks() {
  // Showcases with equal coefficients keep their order.
  std::ranges::stable_sort(_stocks, std::greater(), &StockContainer::priceCoefficient);
}

StockService::Stock StockService::Find(std::string_view stockId) const {
  auto found = std::ranges::find(_stocks, stockId, &StockContainer::stockId);
  return found == _stocks.end() ? nullptr : *found;
}

StockService::Stock StockService::Require(std::string_view stockId) const {
  Stock stock = Find(stockId);
  if (!stock) CustomLog::LogError(Format("Stock with stockId {0} not found", stockId));
  return stock;
}

// ---- the inventory

void StockService::OnStackChanged(const IInventoryManager::Stack& stack, ItemSource source, int32_t count) {
  // After a sync, SyncStockContainers sets the goods on display. A gain from HeroGear isn't put on
  // display either, but a loss still has to clear surplus goods below.
  if (source == ItemSource::Sync || (source == ItemSource::HeroGear && count > 0)) return;
  const Item item = stack->item;
  // Both loops run on this copy, because the events raised in them may change _stocks. The second
  // loop needs a positive `count`, the number of items gained. If 3 are gained and the first
  // showcase has one suitable slot, PutAndSend fails for the second item, and the remaining 2 are
  // tried on the next showcase.
  const std::vector<Stock> stocks = _stocks;

  // If more items are on display than the player has, remove some, first where the prices are lowest.
  for (const Stock& stock : stocks | std::views::reverse)
    while (CountInStock(*item) > stack->count) {
      // Takes the surplus off piece by piece: with 1 owned and 3 on display, two rounds remove one
      // each. If this showcase has none left, the next one is tried.
      const SlotBinding* slot = stock->GetSlotWith(*item);
      if (!slot) break;
      int32_t slotId = slot->id;
      Take(*stock, slotId);
      TellOfRemoval(*stock, item, {source});
      ReplaceItemInSlot(*stock, slotId, item);
    }

  // New goods go to the showcase with the highest prices first.
  for (const Stock& stock : stocks)
    while (count > 0 && HasSpare(*stack) && PutAndSend(*stock, item, {source})) --count;
}

// Takes off each displayed piece of the stack and leaves the slots empty. HasSpare refuses locked
// items, so FillStock won't pick them again while they are locked.
void StockService::OnStackLocked(const IInventoryManager::Stack& stack) {
  for (const Stock& stock : std::vector(_stocks))
    while (const SlotBinding* slot = stock->GetSlotWith(*stack->item)) {
      Take(*stock, slot->id);
      TellOfRemoval(*stock, stack->item, {ItemSource::Inventory});
    }
}

void StockService::FillStock(StockContainer& stock) {
  // GetSlot returns null past the last slot, which ends the loop. The random pick checks for spare
  // pieces anew for each slot, so a single piece isn't put into two slots.
  for (int32_t slotId = 0; const SlotBinding* slot = stock.GetSlot(slotId); ++slotId)
    if (slot->available && slot->isFree())
      if (Item item = GetRandomItemForSlotFilter(slot->filter))
        PutAndSend(stock, item, {ItemSource::Inventory});
}

void StockService::ReplaceItemInSlot(StockContainer& stock, int32_t slotId, const Item& removed) {
  const SlotBinding* slot = stock.GetSlot(slotId);
  if (!slot) return;
  // Listeners have already been told of the removal at this point, and one of them may have filled
  // the slot.
  if (!slot->isFree())
    return CustomLog::LogError("Stock slot replacement failed: Slot is occupied with item");

  // Tries the same ident first, then a random item for the slot's filter. If neither is found, the
  // slot stays empty.
  Item replacement = GetItemReplacement(*removed);
  if (!replacement) replacement = GetRandomItemForSlotFilter(slot->filter);
  // Putting the same item back would keep the loop in OnStackChanged running forever. Normally
  // HasSpare rules it out: with 3 on display and 2 owned, 2 are left after Take, and 2 > 2 is
  // false.
  if (replacement == removed)
    return CustomLog::LogError("Cycle replacement found for item " + removed->ident());
  if (replacement) PutAndSend(stock, replacement, {ItemSource::Inventory}, slotId);
}

// Returns an item of the same ident that isn't on display yet, with the rarity nearest to that of `removed`.
IStockService::Item StockService::GetItemReplacement(const InventoryItem& removed) const {
  IInventoryManager::Stacks stacks = _inventory.GetStacksFor(
      removed.ident(),
      [&](const InventoryStack& stack) { return stack.item->ident() == removed.ident() && HasSpare(stack); });
  // For a removed rarity of 4, candidates with 1 and 8 have the distances 3 and 4, so the one with
  // 1 wins. On a tie, the first stack is taken.
  auto nearest = std::ranges::min_element(stacks, {}, [&](const IInventoryManager::Stack& stack) {
    return std::abs(int32_t(stack->item->rarity()) - int32_t(removed.rarity()));
  });
  return nearest == stacks.end() ? nullptr : (*nearest)->item;
}

IStockService::Item StockService::GetRandomItemForSlotFilter(const InventoryFilter& filter) const {
  IInventoryManager::Stacks stacks = _inventory.GetStacksFor(filter);
  std::erase_if(stacks, [this](const IInventoryManager::Stack& stack) { return !HasSpare(*stack); });
  // Picks among stacks and not pieces, so a stack of ten is one candidate, just like a stack of
  // one.
  return stacks.empty() ? nullptr : stacks[size_t(Chance().Range(0, int32_t(stacks.size())))]->item;
}

bool StockService::HasSpare(const InventoryStack& stack) const {
  // stack.count includes the pieces on display. With 3 owned and 2 shown, one is spare; with 3
  // shown, none is.
  return !stack.item->isLocked() && stack.count > CountInStock(*stack.item);
}

// ---- single items

// AnySlot is any free slot whose filter accepts the item. A slot that the caller names needn't accept it.
bool StockService::Put(StockContainer& stock, const Item& item, ItemSource source, int32_t slotId) {
  const SlotBinding* slot = stock.GetSlot(slotId);
  if (slot && !slot->isFree()) return Refuse("Slot is occupied");
  if (!slot) slot = stock.GetPossibleSlotFor(*item);
  // Not logged, because a showcase without a suitable slot is an ordinary case. OnStackChanged
  // takes this result as the sign to go on to the next showcase.
  if (!slot) return false;

  // Counted before the events are raised, so that listeners already find the item in CountInStock.
  ++_stockItemsCount[item.get()];
  stock.AddItem(item, slot->id, source);
  onItemAddedToStock.Shoot(stock.stockId(), item);
  OnStockChange.Raise();
  return true;
}

void StockService::Take(StockContainer& stock, int32_t slotId) {
  // The slot must exist and hold an item. The count is lowered before RemoveItem, because the slot
  // may be the item's last owner, and a later item at the same address would inherit the old
  // count.
  const InventoryItem* item = stock.GetSlot(slotId)->item.get();
  if (--_stockItemsCount[item] <= 0) _stockItemsCount.erase(item);
  stock.RemoveItem(slotId);
}

// Tells neither the service's own listeners nor the server. Listeners of the container still get
// onItemRemoved, unless Dispose has cleared them.
void StockService::Empty(StockContainer& stock) {
  for (int32_t slotId = 0; const SlotBinding* slot = stock.GetSlot(slotId); ++slotId)
    if (!slot->isFree()) Take(stock, slotId);
}

bool StockService::PutAndSend(StockContainer& stock, const Item& item, Cause cause, int32_t slotId) {
  if (!Put(stock, item, cause.source, slotId)) return false;
  _server.SendTransactionToServer(
      RKAddItemToStockCommand{.item = item->ToRKInventoryItem(1),
                              .map_item_id = stock.stockId(),
                              .action_source = ActionSourceOf(cause.source, cause.context)},
      {});
  // hasFreeSlots is read after Put here, so the trigger tells whether the showcase is full now.
  // RemoveFromStock reports the state before its change instead.
  _dispatcher.DispatchCommand(
      FillShowcaseActionTrigger{.uid = stock.stockId(), .wasOrBecameFilled = !stock.hasFreeSlots()});
  return true;
}

// Call this after Take, so that listeners see the lowered count. The slot no longer holds the item
// by then, so the caller must keep its own reference to it.
void StockService::TellOfRemoval(const StockContainer& stock, const Item& item, Cause cause) {
  onItemRemovedFromStock.Shoot(stock.stockId(), item);
  _server.SendTransactionToServer(
      RKRemoveItemFromStockCommand{.item = item->ToRKInventoryItem(1),
                                   .map_item_id = stock.stockId(),
                                   .action_source = ActionSourceOf(cause.source, cause.context)},
      {});
  OnStockChange.Raise();
}

}  // namespace inventory
