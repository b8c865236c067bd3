/*
 * Declares the service that mirrors pieces of furniture on the map as stock containers and puts
 * inventory items into their slots. Map item events enter through the handlers of the first
 * private group, and changes of inventory stacks through those of the second. Both groups work on
 * the shared list `_stocks` and on `_stockItemsCount`, so a slot and its count have to change
 * together. The counts are keyed by the address of an InventoryItem, so an equal copy at another
 * address is a different key.
 */
#pragma once

#include <unordered_map>

#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/inventory/stock/StockContainer.h"
#include "game/shop/MapPointers.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace shop {
class IMapItemManager;
}

namespace inventory {

// The service learns of showcases only from the events of the furniture, so it must exist before the map is
// synced.
class StockService : public IStockService, public Tracked {
 public:
  StockService(shop::IMapItemManager& mapItems, IRKCommandServer& server, IRKCommandDispatcher& dispatcher,
               IInventoryManager& inventory);

  bool AddToStock(std::string_view stockId, Item inventoryItem, ItemSource source, ItemStockContext context,
                  int32_t slotId) override;
  bool RemoveFromStock(std::string_view stockId, Item inventoryItem, ItemSource source,
                       ItemStockContext context, int32_t slotId) override;
  int32_t CountInStock(const InventoryItem& inventoryItem) const override;

  // The returned vector is a copy, so later additions, removals or sorting in `_stocks` don't
  // change it.
  std::vector<Container> containers() const override { return {_stocks.begin(), _stocks.end()}; }
  Container GetStockContainer(std::string_view stockId) const override { return Find(stockId); }
  Container GetPossibleStockFor(const InventoryItem& inventoryItem) const override;
  Container GetBestStockWithItem(std::string_view ident, Rarity rarity) const override;

  void SyncStockContainers(const RKSyncStockCommand& command) override;

 private:
  using Stock = std::shared_ptr<StockContainer>;
  // `context` has a default, so a caller that works in the inventory context can pass just
  // `{source}`.
  struct Cause {
    ItemSource source;
    ItemStockContext context = ItemStockContext::inventory;
  };

  // ---- the furniture
  void OnInitMapItems(const std::vector<shop::MapItemWrapperPtr>& mapItems);
  void OnAddMapItem(const shop::MapItemWrapperPtr& mapItem);
  void OnDeleteMapItem(const shop::MapItemWrapperPtr& mapItem);
  void OnUpgradeMapItem(const shop::MapItemWrapperPtr& mapItem);
  Stock CreateStock(const shop::MapItemWrapper& mapItem);
  // The vector doesn't order itself. After a container is added or a priceCoefficient changes, the
  // order promised at `_stocks` holds again only once the list is sorted.
  void SortStocks();
  // The result shares ownership, so the container stays alive for the caller even if it is dropped
  // from `_stocks` meanwhile.
  Stock Find(std::string_view stockId) const;
  Stock Require(std::string_view stockId) const;

  // ---- the inventory
  void OnStackChanged(const IInventoryManager::Stack& stack, ItemSource source, int32_t count);
  void OnStackLocked(const IInventoryManager::Stack& stack);
  void FillStock(StockContainer& stock);
  void ReplaceItemInSlot(StockContainer& stock, int32_t slotId, const Item& removed);
  Item GetItemReplacement(const InventoryItem& removed) const;
  Item GetRandomItemForSlotFilter(const InventoryFilter& filter) const;
  bool HasSpare(const InventoryStack& stack) const;

  // ---- slots: fill and empty them only with Put and Take, which also update _stockItemsCount
  bool Put(StockContainer& stock, const Item& item, ItemSource source, int32_t slotId);
  void Take(StockContainer& stock, int32_t slotId);
  void Empty(StockContainer& stock);

  bool PutAndSend(StockContainer& stock, const Item& item, Cause cause, int32_t slotId = AnySlot);
  void TellOfRemoval(const StockContainer& stock, const Item& item, Cause cause);

  // These three are references, so the objects behind them must outlive the service.
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  IInventoryManager& _inventory;
  std::vector<Stock> _stocks;  // the highest priceCoefficient first
  // How many slots show each item. Items without a slot aren't in this map.
  std::unordered_map<const InventoryItem*, int32_t> _stockItemsCount;
};

}  // namespace inventory
