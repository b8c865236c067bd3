/*
 * Declares the outpost's versions of five shop services: layout, furniture, geometry, visuals and
 * walls, plus the handling of furniture by the player. Each derives from the shop's class and
 * overrides only what differs in an outpost. The services refer to each other in circles, for
 * example furniture to geometry and geometry back to furniture, so most of them take LazyInjection
 * instead of references.
 */
#pragma once

#include "game/outposts/IOutpostsManager.h"
#include "game/outposts/OutpostInterfaces.h"
#include "game/shop/building/MapVisualService.h"
#include "game/shop/grid/MapGeometricService.h"
#include "game/shop/handling/MapItemsInteractiveService.h"
#include "game/shop/items/MapItemManager.h"
#include "game/shop/layout/ShopBuilderManager.h"
#include "game/shop/walls/WallItemsManager.h"

// The services for an outpost's floor and furniture. The models of floor and walls belong to its scene.
namespace outposts {

// Takes plain references, unlike the other services here, so geometry and furniture must exist
// before it is built.
class OutpostBuildShopManager final : public shop::ShopBuilderManager {
 public:
  OutpostBuildShopManager(IOutpostMapGeometricService& geometry, IOutpostMapItemManager& items);

  std::string GetMapName() const override;
  void ChangeDynamicBounds() override;
};

// Shares its MapItemStorage with the manager of the player's shop.
class OutpostMapItemManager final : public shop::MapItemManager {
 public:
  explicit OutpostMapItemManager(LazyInjection<IOutpostMapGeometricService> geometry);

  // Read anew on each call, so the id follows the player from one outpost to the next.
  std::string mapId() const override { return _outposts->currentOutpost(); }
  shop::MapItemOnGridPtr GetCounter() const override;

 private:
  std::string counterId() const;  // empty without a counter
  // Reports a new level of the counter to IOutpostsManager.
  void OnUpgradeMapItemOverride(const shop::MapItemWrapperPtr& item) override;

  LazyInjection<IOutpostsManager> _outposts;
};

class OutpostMapGeometricService final : public shop::MapGeometricService {
 public:
  static constexpr char OutpostSceneCenterTag[] = "OutpostSceneCenter";

  OutpostMapGeometricService(LazyInjection<IOutpostMapVisualService> visuals,
                             LazyInjection<IOutpostMapItemManager> items)
      : MapGeometricService(std::move(visuals)), _items(std::move(items)) {}

  Vector3 GridStartPosition() const override;
  void GenerateWallsAndCorners() override;  // creates only the entrance

 private:
  LazyInjection<IOutpostMapItemManager> _items;
  // Mutable, because the const GridStartPosition fills both fields when it first finds the object.
  mutable Ref<SceneObject> _sceneCenter;
  mutable Vector3 _sceneCenterPosition;
};

class OutpostMapVisualService final : public shop::MapVisualService {
 public:
  explicit OutpostMapVisualService(LazyInjection<IOutpostWallsItemManager> wallItems)
      : MapVisualService({}, std::move(wallItems)) {}

  // Empty on purpose: the scene already contains the floor, and adding tiles would draw a second
  // one over it.
  void AddAllFloor(const Grid<int32_t>&) override {}
};

// Differs from the shop's class only in the services it passes to it.
class OutpostWallItemsManager final : public shop::WallItemsManager {
 public:
  OutpostWallItemsManager(LazyInjection<IOutpostBuildingManager> layout,
                          LazyInjection<IOutpostMapItemManager> items);
};

class OutpostMapInteractiveService final : public shop::MapItemsInteractiveService {
 private:
  // Looks the manager up in the outpost's container on each call, so no reference to it is kept
  // here.
  IOutpostMapItemManager& mapItemManager() const override;
};

}  // namespace outposts
