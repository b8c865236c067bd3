#pragma once

#include <span>
#include <string>
#include <vector>

#include "core/scenes/SceneType.h"
#include "core/scenes/ShopScreenMode.h"
#include "game/data/ResourceType.h"
#include "game/shop/MapPointers.h"
#include "game/shop/building/IMapVisualService.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace inventory {
class ShowcaseView;
}
namespace shop_gui {
class ExtensionRegion;
}

namespace shop {

class BucketView;
class MovingItem;
class VisualMapItem;

// A shop in the scene. It knows no state of the game: it shows the records that it is given.
class IShopBuilderScreenView {
 public:
  virtual ~IShopBuilderScreenView() = default;

  // The player has tapped the bubble that offers a sector, or the one with the sector's remaining time.
  Event<const ExtensionRegionPtr&> onOpenInfoRegion, onOpenUpgradeRegion;
  Event<const MapItemWrapperPtr&> onOpenUpgradeMapItem;  // he has tapped the remaining time of an upgrade
  Event<ResourceType>
      onCheckResource;  // furniture for this resource was added or removed; only in the player's own shop

  virtual Vector2 position() const = 0;  // x and z in the world
  virtual SceneType ownerSceneType() const = 0;
  virtual void SetVisible(bool visible) = 0;
  // Hides furniture while the player chooses surfaces, and shows the floor's tiles while he places furniture.
  virtual void ChangeScreenMode(ShopScreenMode mode) = 0;

  // ---- the floor
  virtual void AddFloor(std::span<const SurfaceItemOnGrid> pieces) = 0;
  virtual void PaintFloor(Vector2 texturePosition) = 0;
  virtual void ClearOldFloor() = 0;

  // ---- the building around the shop, which is drawn anew whenever any of it changes
  // Removes the building. Parts that are added later use these kits; if `windows` is null, there are no
  // windows.
  virtual void ClearBuilding(const SurfaceKitTemplate& walls, const SurfaceKitTemplate* windows) = 0;
  virtual void AddWall(const SurfaceWallItemOnGrid& segment) = 0;
  virtual void AddWallCorner(const VisualCorner& corner) = 0;  // call it after its walls were added
  virtual void AddEntrance(const WallItemWrapper& wrapper) = 0;
  virtual void AddWallItem(const WallItemWrapper& wrapper) = 0;

  // Hides what stands between the camera and the shop.
  virtual void ImmediatelyHideBuildingObjects() = 0;
  virtual void HideBuildingObjects() = 0;  // does the same at the end of the frame

  // ---- the scenery, which is cut away by sector
  virtual void SetHiddenAreas(std::vector<int32_t> indexes) = 0;
  virtual void CutEnvironmentArea(int32_t index) = 0;
  void FillEnvironmentArea() { SetHiddenAreas({}); }

  // ---- the markers of sectors
  virtual void UpdateExtensionRegion(const ExtensionRegionPtr& area) = 0;
  virtual Ref<shop_gui::ExtensionRegion> GetExtensionRegion(int32_t index) const = 0;
  virtual void HideExtensionRegions() = 0;
  // Shows a marker for the sector that is being built; null removes it.
  virtual void AddAreaExpandProgress(const ExtensionRegionPtr& area) = 0;

  // ---- furniture
  // Removes all furniture except these pieces. Doesn't make any.
  virtual void SyncVisualMapItems(std::span<const MapItemWrapperPtr> activeItems) = 0;
  // Makes the piece if need be, and puts it in its place.
  virtual Ref<VisualMapItem> ChangeVisualMapItem(const MapItemWrapperPtr& wrapper) = 0;
  virtual Ref<MovingItem> ChangeMapItem(const MapItemWrapperPtr& wrapper) = 0;
  // Like ChangeMapItem, but the piece is lowered into its place.
  virtual Ref<MovingItem> RevertMapItem(const MapItemWrapperPtr& wrapper) = 0;
  // Makes a piece that isn't in the player's shop yet; empty in a neighbour's shop.
  virtual Ref<VisualMapItem> CreateTrialMapItem(const MapItemWrapperPtr&) { return nullptr; }
  virtual Ref<VisualMapItem> GetVisualShopItem(const std::string& id) const = 0;
  virtual void DeleteShopItem(const std::string& id) = 0;
  virtual std::vector<Ref<BucketView>> bucketViews() const = 0;
  // These two are unused. After ClearMoveItems, the next change of each piece recreates it.
  virtual OrderedMap<std::string, Ref<inventory::ShowcaseView>> GetShowcases() const = 0;  // by id
  virtual void ClearMoveItems() = 0;
  // Fills the bins.
  virtual void UpdateResource(ResourceType type, int64_t current, int64_t limit) = 0;
};

// Finds the screen of its container's shop, or makes it.
class IScreenViewContainer {
 public:
  virtual ~IScreenViewContainer() = default;
  virtual Ref<IShopBuilderScreenView> screenView() = 0;  // empty without the shop's scene
};

}  // namespace shop
