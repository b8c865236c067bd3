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

// Draws a shop in the scene.
class IShopBuilderScreenView {
 public:
  virtual ~IShopBuilderScreenView() = default;

  // The player has tapped the bubble that offers to build a sector, or the one that shows its progress.
  Event<const ExtensionRegionPtr&> onOpenInfoRegion, onOpenUpgradeRegion;
  // The player has tapped the bubble of a furniture upgrade.
  Event<const MapItemWrapperPtr&> onOpenUpgradeMapItem;
  // Furniture for this resource was added or removed. Only raised in the player's own shop.
  Event<ResourceType> onCheckResource;

  virtual Vector2 position() const = 0;  // x and z in the world
  virtual SceneType ownerSceneType() const = 0;
  virtual void SetVisible(bool visible) = 0;
  // Hides furniture while the player chooses floors and walls. Shows a grid while he moves furniture.
  virtual void ChangeScreenMode(ShopScreenMode mode) = 0;

  // ---- the floor
  virtual void AddFloor(std::span<const SurfaceItemOnGrid> pieces) = 0;
  virtual void PaintFloor(Vector2 texturePosition) = 0;
  virtual void ClearOldFloor() = 0;

  // ---- the building around the shop
  // Removes the building. The functions below build a new one, with the walls and windows of these kits.
  // `windows` may be null.
  virtual void ClearBuilding(const SurfaceKitTemplate& walls, const SurfaceKitTemplate* windows) = 0;
  virtual void AddWall(const SurfaceWallItemOnGrid& segment) = 0;
  virtual void AddWallCorner(const VisualCorner& corner) = 0;  // call it after its walls were added
  virtual void AddEntrance(const WallItemWrapper& wrapper) = 0;
  virtual void AddWallItem(const WallItemWrapper& wrapper) = 0;

  // These two hide what blocks the view into the shop: at once, or at the end of the frame.
  virtual void ImmediatelyHideBuildingObjects() = 0;
  virtual void HideBuildingObjects() = 0;

  // ---- the scenery, hidden in sectors that belong to the shop
  virtual void SetHiddenAreas(std::vector<int32_t> indexes) = 0;
  virtual void CutEnvironmentArea(int32_t index) = 0;
  void FillEnvironmentArea() { SetHiddenAreas({}); }

  // ---- markers on sectors into which the shop can expand
  virtual void UpdateExtensionRegion(const ExtensionRegionPtr& area) = 0;
  virtual Ref<shop_gui::ExtensionRegion> GetExtensionRegion(int32_t index) const = 0;
  virtual void HideExtensionRegions() = 0;
  // Shows a marker for the sector that is being built; null removes it.
  virtual void AddAreaExpandProgress(const ExtensionRegionPtr& area) = 0;

  // ---- furniture
  // Removes all furniture that isn't in the list. Adds none.
  virtual void SyncVisualMapItems(std::span<const MapItemWrapperPtr> activeItems) = 0;
  // These two move a piece to its position in `wrapper`, and create it if it isn't in the scene yet.
  virtual Ref<VisualMapItem> ChangeVisualMapItem(const MapItemWrapperPtr& wrapper) = 0;
  virtual Ref<MovingItem> ChangeMapItem(const MapItemWrapperPtr& wrapper) = 0;
  // For a cancelled move: puts the piece down at its position in `wrapper`.
  virtual Ref<MovingItem> RevertMapItem(const MapItemWrapperPtr& wrapper) = 0;
  // Creates a piece that isn't in the shop yet, for the player to place. Null in another player's shop.
  virtual Ref<VisualMapItem> CreateTrialMapItem(const MapItemWrapperPtr&) { return nullptr; }
  virtual Ref<VisualMapItem> GetVisualShopItem(const std::string& id) const = 0;
  virtual void DeleteShopItem(const std::string& id) = 0;
  virtual std::vector<Ref<BucketView>> bucketViews() const = 0;
  virtual OrderedMap<std::string, Ref<inventory::ShowcaseView>> GetShowcases() const = 0;  // by id
  virtual void ClearMoveItems() = 0;  // ChangeMapItem then creates each piece anew
  // Updates the BucketViews of this resource.
  virtual void UpdateResource(ResourceType type, int64_t current, int64_t limit) = 0;
};

// Provides the view of the player's own shop or of the one that he visits.
class IScreenViewContainer {
 public:
  virtual ~IScreenViewContainer() = default;
  virtual Ref<IShopBuilderScreenView> screenView() = 0;  // null if the shop's scene isn't loaded
};

}  // namespace shop
