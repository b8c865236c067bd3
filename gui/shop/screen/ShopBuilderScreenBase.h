/*
 * Declares the screen that draws a shop, both the player's own and a visited one. Callers work
 * through IShopBuilderScreenView and hand over the floor, walls and map items piece by piece; the
 * screen keeps the resulting scene objects so that it can replace or hide them later. Subclasses
 * set the two kinds of shop apart by overriding the protected hooks.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "engine/scene/Component.h"
#include "game/shop/building/MeshGenerator.h"
#include "game/shop/scene/IShopBuilderScreenView.h"

namespace core {
class IInstantiateService;
}
namespace data {
class ISettingsDict;
}
namespace engine {
class Material;
}
namespace pathfinder {
class NavmeshConditionBase;
}
namespace shop {
class BuildingObject;
class ShopEnvironmentView;
class StaticBuildingObject;
}  // namespace shop

namespace shop_gui {

// Builds a shop below this component's object, whose position is the origin of the shop's grid.
class ShopBuilderScreenBase : public Component, public IShopBuilderScreenView {
 public:
  // The screen containers pass in the environment of the shop's scene before they hand the screen
  // out, so a new way to obtain a screen must do the same.
  void SetEnvironment(Ref<ShopEnvironmentView> environment) { _environmentView = std::move(environment); }
  // May be null, because the field is declared OPTIONAL.
  const Ref<pathfinder::NavmeshConditionBase>& navMeshCondition() const { return _navmeshCondition; }
  void CheckNeedHideStatic();

  Vector2 position() const override;
  SceneType ownerSceneType() const override { return _ownerSceneType; }
  void SetVisible(bool visible) override;
  void ChangeScreenMode(ShopScreenMode mode) override;

  // The span only borrows the caller's array, so an implementation must copy whatever it needs
  // after the call.
  void AddFloor(std::span<const SurfaceItemOnGrid> pieces) override;
  // Changes the look of the floor without rebuilding the walls. SurfacesPresenter uses it both to
  // try a floor and to restore the old one.
  void PaintFloor(Vector2 texturePosition) override;
  void ClearOldFloor() override;

  // The wall kit is required, while the window kit is a pointer because it may be null.
  void ClearBuilding(const SurfaceKitTemplate& walls, const SurfaceKitTemplate* windows) override;
  void AddWall(const SurfaceWallItemOnGrid& segment) override;
  void AddWallCorner(const VisualCorner& corner) override;
  void AddEntrance(const WallItemWrapper& wrapper) override;
  void AddWallItem(const WallItemWrapper& wrapper) override;

  void ImmediatelyHideBuildingObjects() override;
  void HideBuildingObjects() override;

  void SetHiddenAreas(std::vector<int32_t> indexes) override;
  void CutEnvironmentArea(int32_t index) override;

  void UpdateExtensionRegion(const ExtensionRegionPtr& area) override;
  Ref<ExtensionRegion> GetExtensionRegion(int32_t index) const override;
  void HideExtensionRegions() override;
  void AddAreaExpandProgress(const ExtensionRegionPtr& area) override;

  void SyncVisualMapItems(std::span<const MapItemWrapperPtr> activeItems) override;
  Ref<VisualMapItem> ChangeVisualMapItem(const MapItemWrapperPtr& wrapper) override;
  Ref<MovingItem> ChangeMapItem(const MapItemWrapperPtr& wrapper) override {
    return PlaceMapItem(wrapper, false);
  }
  Ref<MovingItem> RevertMapItem(const MapItemWrapperPtr& wrapper) override;
  Ref<VisualMapItem> GetVisualShopItem(const std::string& id) const override;
  void DeleteShopItem(const std::string& id) override;
  std::vector<Ref<BucketView>> bucketViews() const override;
  OrderedMap<std::string, Ref<inventory::ShowcaseView>> GetShowcases() const override;
  void ClearMoveItems() override;
  void UpdateResource(ResourceType type, int64_t current, int64_t limit) override;

 protected:
  // ---- what differs between the player's own shop and a visited one
  virtual bool isSelfPlayer() const { return false; }
  // The hooks do nothing here, so a subclass overrides only those it needs. Without any override
  // the screen acts as one for a visited shop, since isSelfPlayer returns false.
  virtual void OnBeforeMapItemWrapperResync(const MapItemWrapper&) {}
  virtual void CreateItemTrigger(const Ref<VisualMapItem>&) {}
  virtual void DestroyItemTrigger(const Ref<VisualMapItem>&) {}
  virtual void CheckResource(ResourceType) {}

  Ref<MovingItem> PlaceMapItem(const MapItemWrapperPtr& wrapper, bool isTrial);

 private:
  // Keeps a floor object together with the generator of its mesh.
  struct Floor {
    Ref<SceneObject> object;
    MeshGenerator mesh;
  };
  // Holds both references for one map item in a single entry of _mapItems, so erasing the entry
  // drops them together. Either may be null.
  struct Piece {
    Ref<VisualMapItem> visual;
    Ref<MovingItem> moving;
  };

  // Moves `made`, a new part of the building, to `place`. Returns null if `made` is null, because the
  // template is missing.
  Ref<BuildingObject> Stand(const Ref<SceneObject>& made, Vector2 place, int32_t rotation);
  // Returns the template for a part of the frame around the walls. It depends on the design of the walls.
  std::string FramePartTemplate(FrameSkinType type) const;
  void HideAtEndOfFrame();
  Ref<Material> floorMaterial() const;
  Ref<ExtensionRegion> NewMarker(const std::string& templateName);
  // This method and the two after it pass their argument on unchanged through inherited events.
  // Mind the names: OnExpand raises the info event, while OnOpenExpand raises the upgrade event.
  void OnExpand(const ExtensionRegionPtr& area) { onOpenInfoRegion.Raise(area); }
  void OnOpenExpand(const ExtensionRegionPtr& area) { onOpenUpgradeRegion.Raise(area); }
  void OnOpenUpgrade(const MapItemWrapperPtr& wrapper) { onOpenUpgradeMapItem.Raise(wrapper); }

  SETTING(SceneType, _ownerSceneType, SceneType::shopScene);
  SETTING(std::vector<Ref<StaticBuildingObject>>, _staticBuildingObjects);
  OPTIONAL(pathfinder::NavmeshConditionBase, _navmeshCondition);

  LazyInjection<IInstantiateService> _instantiateService;
  LazyInjection<ISettingsDict> _settingsDict;

  Ref<ShopEnvironmentView> _environmentView;
  std::vector<int32_t> _hiddenAreas;
  std::vector<Floor> _floorMeshes;
  Ref<SceneObject> _building;  // the parent of the walls, corners and doors
  std::vector<Ref<BuildingObject>> _buildingObjects;
  // Plain pointers that don't keep the kits alive, so the kits must outlive their use here. Both
  // are null at first.
  const SurfaceKitTemplate *_wallKit = nullptr, *_windowKit = nullptr;
  OrderedMap<std::string, Piece> _mapItems;
  std::vector<Ref<ExtensionRegion>> _extensionRegions;
  Ref<ExtensionRegion> _currentProgressRegion;
};

}  // namespace shop_gui
