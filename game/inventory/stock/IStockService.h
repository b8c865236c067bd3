#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "game/inventory/stock/IStockContainer.h"

namespace payloads {
struct RKSyncStockCommand;
}

namespace inventory {

// Which goods lie on which showcase. The showcases follow the furniture and the inventory: goods that are
// sold get replaced, and new goods go on display. The server is told, except when furniture is removed.
class IStockService {
 public:
  using Container = std::shared_ptr<IStockContainer>;
  using Item = std::shared_ptr<InventoryItem>;

  static constexpr int32_t AnySlot = -1;

  virtual ~IStockService() = default;

  // Raised for each piece, with the id of the showcase, but not when a whole showcase is emptied.
  TavrekEventWrapper<const std::string&, const Item&> onItemAddedToStock, onItemRemovedFromStock;
  Event<> OnStockChange;  // raised after each of the two events above
  // Raised when the furniture is gone, or is about to change its level.
  TavrekEventWrapper<const Container&> onStockRemoved;

  // Puts one piece on display, if the player has one that isn't there yet.
  virtual bool AddToStock(std::string_view stockId, Item inventoryItem, ItemSource source,
                          ItemStockContext context, int32_t slotId = AnySlot) = 0;
  // For this function and CountInStock, pass the object from a stack in the inventory, not an equal one.
  virtual bool RemoveFromStock(std::string_view stockId, Item inventoryItem, ItemSource source,
                               ItemStockContext context, int32_t slotId = AnySlot) = 0;
  virtual int32_t CountInStock(const InventoryItem& inventoryItem) const = 0;

  virtual std::vector<Container> containers() const = 0;  // the highest prices first

  // These return null if there is no such showcase.
  virtual Container GetStockContainer(std::string_view stockId) const = 0;
  // The showcase with the highest prices among those that have room for the item.
  virtual Container GetPossibleStockFor(const InventoryItem& inventoryItem) const = 0;
  // The showcase with the highest prices among those that show the item. IMapItemManager::GetMapItem(stockId)
  // returns its furniture.
  virtual Container GetBestStockWithItem(std::string_view ident, Rarity rarity) const = 0;

  // Call this after the map and the inventory were synced.
  virtual void SyncStockContainers(const RKSyncStockCommand& command) = 0;
};

}  // namespace inventory
