/*
 * Manages the furniture of the map that mapId names, while the pieces themselves live in a
 * MapItemStorage that it only refers to. That storage also holds stored pieces and wall items, so
 * the "active" queries have to filter. A derived manager can serve another map by overriding mapId
 * and mapGeometricService, and can add its own last step to an upgrade. MapItemsQuestTriggerSource
 * listens to the manager's events and passes them on as commands.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "game/shop/items/IMapItemManager.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace economy {
class IPriceService;
}
namespace player {
class IRequirementService;
}

namespace shop {

class IMapGeometricService;
class MapItemStorage;

// Informs the player's goals of changes to the furniture.
class MapItemsQuestTriggerSource : public Tracked {
 public:
  MapItemsQuestTriggerSource(IMapItemManager& manager, IRKCommandDispatcher& dispatcher);

 private:
  void OnPlacedItemsChanged(const MapItemWrapperPtr&);
  void OnLevelChanged(const MapItemWrapperPtr& wrapper);

  IRKCommandDispatcher& _dispatcher;
};

class MapItemManager : public IMapItemManager {
 public:
  // `dispatcher` and `storage` are kept as references, so both must outlive the manager.
  MapItemManager(IRKCommandDispatcher& dispatcher, MapItemStorage& storage,
                 LazyInjection<IMapGeometricService> geometry);

  std::string mapId() const override { return ShopMapID; }

  MapItemList GetAllMapItems() const override;
  MapItemList GetMapItemByTag(const std::string& tag) const override;
  MapItemList GetActiveMapItemByTag(const std::string& tag) const override;
  MapItemList GetActiveShopItems() const override;
  MapItemList GetActiveShopItems(const std::string& tag) const override;
  MapItemList GetMapItems(const MapItemsFilter& filter) const override;
  MapItemList GetInteractableItems(CustomInteractionType type) const override;
  MapItemOnGridPtr GetMapItem(const std::string& id) const override;
  MapItemOnGridPtr GetCounter() const override;
  MapItemOnGridPtr GetShopEntrance() const override;
  MapItemOnGridPtr TakeFirstHiddenMapItem(const std::string& typeId) const override;
  bool AnyMapItem(const std::string& id) const override;
  // `id` is used as a tag, so the name of a template or of a ShopItemType works as well.
  bool AnyActiveMapItem(const std::string& id) const override { return !GetActiveMapItemByTag(id).empty(); }
  // Here too `id` can be any tag; true if at least one piece with it is in storage.
  bool AnyHiddenMapItem(const std::string& id) const override {
    return TakeFirstHiddenMapItem(id) != nullptr;
  }
  int32_t GetLimitsShopItems() const override;

  void Clear() override;
  void InitMapItems(const std::vector<MapItemWrapperPtr>& wrappers) override;
  bool AddMapItem(const MapItemWrapperPtr& wrapper) override;
  void AddToStorage(const MapItemWrapperPtr& wrapper) override;
  void AddWallItem(const WallItemWrapperPtr& wallItem) override;
  void HiddenUp(const std::string& id, int32_t anchor_id, int32_t rotation) override;
  void MoveMapItem(const std::string& id, int32_t anchor_id, int32_t rotation) override;
  void HideMapItem(const std::string& id) override;

  bool CanUpgradeBySoft(const MapItemWrapperPtr& wrapper) const override;
  bool CanUpgradeByHard(const MapItemWrapperPtr& wrapper) const override;
  bool TryUpgradeMapItem(const std::string& id) const override;
  void UpgradeMapItemChange(const std::string& id, double now, bool isComplete) override;
  bool SetUpgradeStartTime(const std::string& id, double startTime) override;
  void UpgradeMapItemComplete(const std::string& id) override;

 protected:
  MapItemStorage& storage() const { return _storage; }
  // The methods reach the grid through this function and not through the field, so an override
  // redirects all of them.
  virtual IMapGeometricService& mapGeometricService() const;
  // Called at the end of UpgradeMapItemComplete, after both of its events.
  virtual void OnUpgradeMapItemOverride(const MapItemWrapperPtr&) {}

 private:
  // Returns null if no furniture has this id.
  MapItemOnGridPtr GetFurniture(const std::string& id) const;
  void ClearMapItems();
  // Returns null, and changes nothing, if the piece can't stand there.
  MapItemWrapperPtr Place(const std::string& id, int32_t anchor_id, int32_t rotation);

  IRKCommandDispatcher& _dispatcher;
  MapItemStorage& _storage;
  LazyInjection<IMapGeometricService> _mapGeometricService;
  LazyInjection<player::IRequirementService> _requirementService;
  LazyInjection<economy::IPriceService> _priceService;
  // Subscribes to this manager's events in its constructor. That works because the base class,
  // which has the events, is built before the members; it is also destroyed after them.
  MapItemsQuestTriggerSource _globalTriggersSource;
};

}  // namespace shop
