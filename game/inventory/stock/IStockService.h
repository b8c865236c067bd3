#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "game/inventory/stock/IStockContainer.h"

namespace payloads {
struct RKSyncStockCommand;
}

namespace inventory {

// Knows which goods lie on which showcase. The service replaces sold goods, and puts new goods on display. It
// sends these changes to the server.
class IStockService {
 public:
  using Container = std::shared_ptr<IStockContainer>;
  using Item = std::shared_ptr<InventoryItem>;

  static constexpr int32_t AnySlot = -1;

  virtual ~IStockService() = default;

  // Raised for each single item, with the showcase's id. Not raised when a showcase is removed with all its
  // goods.
  TavrekEventWrapper<const std::string&, const Item&> onItemAddedToStock, onItemRemovedFromStock;
  Event<> OnStockChange;  // raised after each onItemAddedToStock and onItemRemovedFromStock
  // Raised when the showcase's furniture was removed, and also when it was upgraded.
  TavrekEventWrapper<const Container&> onStockRemoved;

  // Puts one item of this kind on the showcase. Returns false if it can't, for example if none is left.
  virtual bool AddToStock(std::string_view stockId, Item inventoryItem, ItemSource source,
                          ItemStockContext context, int32_t slotId = AnySlot) = 0;
  // RemoveFromStock and CountInStock compare addresses: pass the item from the inventory's stack, not a copy.
  virtual bool RemoveFromStock(std::string_view stockId, Item inventoryItem, ItemSource source,
                               ItemStockContext context, int32_t slotId = AnySlot) = 0;
  virtual int32_t CountInStock(const InventoryItem& inventoryItem) const = 0;

  virtual std::vector<Container> containers() const = 0;  // the highest priceCoefficient first

  // These three functions return null if there is no such showcase.
  virtual Container GetStockContainer(std::string_view stockId) const = 0;
  // Of the showcases with room for the item, the one with the highest priceCoefficient.
  virtual Container GetPossibleStockFor(const InventoryItem& inventoryItem) const = 0;
  // Of the showcases that show the item, the one with the highest priceCoefficient.
  virtual Container GetBestStockWithItem(std::string_view ident, Rarity rarity) const = 0;

  // Call this after the map and the inventory were synced.
  virtual void SyncStockContainers(const RKSyncStockCommand& command) = 0;
};

}  // namespace inventory
