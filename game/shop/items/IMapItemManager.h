#pragma once

#include <string>
#include <vector>

#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Event.h"

namespace shop {

struct MapItemsFilter;

// The registry of a shop's furniture, placed or stored, and of its wall items. It updates the grid and raises
// events. IShopItemsManager handles payments and requests to the server.
//
// A tag is an id, a template's name, or the name of a MapItemType or ShopItemType.
class IMapItemManager {
 public:
  using ItemEvent = Event<const MapItemWrapperPtr&>;
  virtual ~IMapItemManager() = default;

  Event<const std::vector<MapItemWrapperPtr>&> onInitMapItems;  // with the furniture that stands on the grid
  ItemEvent onAddMapItem, onMoveMapItem, onDeleteMapItem;       // placed; moved or turned; stored
  ItemEvent onUpgradeMapItemComplete, onUpgradeMapItemVisualStart;            // in this order
  Event<const MapItemWrapperPtr&, bool /*isInstantUpdate*/> onUpdateMapItem;  // an upgrade began or ran out
  Event<> onClear;  // this map's furniture was removed

  virtual std::string mapId() const = 0;

  // ---- queries. "Active" is furniture that stands on this map, "hidden" what is stored.
  virtual MapItemList GetAllMapItems() const = 0;
  virtual MapItemList GetMapItemByTag(const std::string& tag) const = 0;
  virtual MapItemList GetActiveMapItemByTag(const std::string& tag) const = 0;
  virtual MapItemList GetActiveShopItems() const = 0;
  // Furniture that stands on any map. Unused.
  virtual MapItemList GetActiveShopItems(const std::string& tag) const = 0;
  virtual MapItemList GetMapItems(const MapItemsFilter& filter) const = 0;
  virtual MapItemList GetInteractableItems(CustomInteractionType type) const = 0;  // unused
  // These return null if there is no such item.
  virtual MapItemOnGridPtr GetMapItem(const std::string& id) const = 0;
  virtual MapItemOnGridPtr GetCounter() const = 0;
  virtual MapItemOnGridPtr GetShopEntrance() const = 0;
  // Returns the stored piece of the highest level, which stays in storage.
  virtual MapItemOnGridPtr TakeFirstHiddenMapItem(const std::string& typeId) const = 0;
  virtual bool AnyMapItem(const std::string& id) const = 0;
  virtual bool AnyActiveMapItem(const std::string& id) const = 0;
  virtual bool AnyHiddenMapItem(const std::string& id) const = 0;
  // How much of the shop's limit for furniture is used.
  virtual int32_t GetLimitsShopItems() const = 0;

  // ---- changes. A piece that the grid refuses isn't placed or moved.
  virtual void Clear() = 0;
  virtual void InitMapItems(const std::vector<MapItemWrapperPtr>& wrappers) = 0;
  virtual bool AddMapItem(const MapItemWrapperPtr& wrapper) = 0;  // false if there is no room
  virtual void AddToStorage(const MapItemWrapperPtr& wrapper) = 0;
  virtual void AddWallItem(const WallItemWrapperPtr& wallItem) = 0;
  virtual void HiddenUp(const std::string& id, int32_t anchor_id, int32_t rotation) = 0;
  virtual void MoveMapItem(const std::string& id, int32_t anchor_id, int32_t rotation) = 0;
  virtual void HideMapItem(const std::string& id) = 0;

  // ---- upgrades
  virtual bool CanUpgradeBySoft(const MapItemWrapperPtr& wrapper) const = 0;
  virtual bool CanUpgradeByHard(const MapItemWrapperPtr& wrapper) const = 0;  // unused
  // Whether the next level fits where the piece stands.
  virtual bool TryUpgradeMapItem(const std::string& id) const = 0;
  virtual void UpgradeMapItemChange(const std::string& id, double now, bool isComplete) = 0;
  // Does nothing once the upgrade is over. False when there is no such piece.
  virtual bool SetUpgradeStartTime(const std::string& id, double startTime) = 0;
  virtual void UpgradeMapItemComplete(const std::string& id) = 0;
  void FireEventUpgradeChange(const MapItemWrapperPtr& wrapper, bool isInstantUpdate) {
    onUpdateMapItem.Raise(wrapper, isInstantUpdate);
  }
};

}  // namespace shop
