#pragma once

#include <string>
#include <vector>

#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/MapItemWrapper.h"
#include "libs/base/Event.h"

namespace shop {

struct MapItemsFilter;

// Holds a shop's furniture, placed or stored, and its wall items. When they change, it updates the grid and
// raises events. IShopItemsManager handles payments and requests to the server.
//
// The comment of MapItemStorage says which tags an item has.
class IMapItemManager {
 public:
  using ItemEvent = Event<const MapItemWrapperPtr&>;
  virtual ~IMapItemManager() = default;

  Event<const std::vector<MapItemWrapperPtr>&> onInitMapItems;  // a map was loaded
  // A piece was placed, was moved or turned, or was stored.
  ItemEvent onAddMapItem, onMoveMapItem, onDeleteMapItem;
  // Raised in this order when a piece has got its next level.
  ItemEvent onUpgradeMapItemComplete, onUpgradeMapItemVisualStart;
  // An upgrade has begun, or its time is over and the player must accept it.
  Event<const MapItemWrapperPtr&, bool /*isInstantUpdate*/> onUpdateMapItem;
  Event<> onClear;  // this map's furniture was removed

  virtual std::string mapId() const = 0;

  // ---- queries. "Active" furniture stands on this map, "Hidden" furniture is in storage.
  virtual MapItemList GetAllMapItems() const = 0;
  virtual MapItemList GetMapItemByTag(const std::string& tag) const = 0;
  virtual MapItemList GetActiveMapItemByTag(const std::string& tag) const = 0;
  virtual MapItemList GetActiveShopItems() const = 0;
  // Also returns furniture on the player's other maps.
  virtual MapItemList GetActiveShopItems(const std::string& tag) const = 0;
  virtual MapItemList GetMapItems(const MapItemsFilter& filter) const = 0;
  virtual MapItemList GetInteractableItems(CustomInteractionType type) const = 0;
  // The next three functions return null if there is no such item.
  virtual MapItemOnGridPtr GetMapItem(const std::string& id) const = 0;
  virtual MapItemOnGridPtr GetCounter() const = 0;
  virtual MapItemOnGridPtr GetShopEntrance() const = 0;
  // Returns the stored piece with this tag and the highest level, or null. It stays in storage.
  virtual MapItemOnGridPtr TakeFirstHiddenMapItem(const std::string& typeId) const = 0;
  virtual bool AnyMapItem(const std::string& id) const = 0;
  virtual bool AnyActiveMapItem(const std::string& id) const = 0;
  virtual bool AnyHiddenMapItem(const std::string& id) const = 0;
  // The sum of `map_item_limit_amount` of the furniture on this map.
  virtual int32_t GetLimitsShopItems() const = 0;

  // ---- changes. If there is no room for a piece, it is neither placed nor moved.
  virtual void Clear() = 0;
  virtual void InitMapItems(const std::vector<MapItemWrapperPtr>& wrappers) = 0;
  virtual bool AddMapItem(const MapItemWrapperPtr& wrapper) = 0;  // false if there is no room
  virtual void AddToStorage(const MapItemWrapperPtr& wrapper) = 0;
  virtual void AddWallItem(const WallItemWrapperPtr& wallItem) = 0;
  // Places a piece from storage.
  virtual void HiddenUp(const std::string& id, int32_t anchor_id, int32_t rotation) = 0;
  virtual void MoveMapItem(const std::string& id, int32_t anchor_id, int32_t rotation) = 0;
  virtual void HideMapItem(const std::string& id) = 0;  // puts the piece into storage

  // ---- upgrades
  virtual bool CanUpgradeBySoft(const MapItemWrapperPtr& wrapper) const = 0;
  virtual bool CanUpgradeByHard(const MapItemWrapperPtr& wrapper) const = 0;
  // Whether the piece has a next level, and would fit into its place then. Changes nothing.
  virtual bool TryUpgradeMapItem(const std::string& id) const = 0;
  virtual void UpgradeMapItemChange(const std::string& id, double now, bool isComplete) = 0;
  // Changes nothing if no upgrade is in progress. Returns false if there is no such piece.
  virtual bool SetUpgradeStartTime(const std::string& id, double startTime) = 0;
  virtual void UpgradeMapItemComplete(const std::string& id) = 0;
  void FireEventUpgradeChange(const MapItemWrapperPtr& wrapper, bool isInstantUpdate) {
    onUpdateMapItem.Raise(wrapper, isInstantUpdate);
  }
};

}  // namespace shop
