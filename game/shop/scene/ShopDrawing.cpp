/*
 * Draws a whole shop into its view from the layout, the items and the chosen surface kits.
 * InitShop hides the scenery on the shop's own sectors and then draws floor and building, while
 * AddRegion redraws both after the shop has grown by a sector. Furniture comes separately through
 * InitMapItems. Floor and building are always rebuilt completely, so repeated calls leave no old
 * pieces behind.
 */
#include "game/shop/scene/ShopDrawing.h"

#include "core/container/IIoC.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/scene/IShopBuilderScreenView.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"

namespace shop {

ShopDrawing::ShopDrawing(IIoC& ioc, Ref<IShopBuilderScreenView> view)
    : _shopView(std::move(view)),
      _layout(ioc.GetClass<IShopBuilderManager>()),
      _items(ioc.GetClass<IMapItemManager>()),
      _visuals(ioc.GetClass<IMapVisualService>()),
      _geometry(ioc.GetClass<IMapGeometricService>()),
      _surfaces(ioc.GetClass<IShopSurfaceKitsModel>()) {}

bool ShopDrawing::InitShop() {
  // The result tells the caller whether anything was drawn; NeighborShopManager adds its progress
  // marker only after true.
  if (!_layout->currentMapData()) return false;
  std::vector<int32_t> opened;
  for (const AreaWrapper& area : _geometry->shop_internal_area()) opened.push_back(area.index);
  _shopView->SetHiddenAreas(std::move(opened));

  LayFloor();
  DrawBuilding();
  return true;
}

// A kit on trial replaces only the current kit of its own type: with a wall kit on trial, the
// windows stay as they are. Null draws the current kits.
void ShopDrawing::DrawBuilding(const SurfaceKitTemplate* onTrial) {
  auto worn = [onTrial](SurfaceItemType type, const SurfaceKitTemplate* own) {
    return onTrial && onTrial->type == type ? onTrial : own;
  };
  const SurfaceKitTemplate* walls = worn(SurfaceItemType::Wall, _surfaces->currentWallSkin());
  const SurfaceKitTemplate* windows = worn(SurfaceItemType::Window, _surfaces->currentWindowSkin());
  // If there is no wall kit or no wall, ClearBuilding isn't called either, so what already stands
  // in the scene remains.
  if (walls && !_visuals->walls().empty()) {  // an outpost's walls are part of its scene
    _shopView->ClearBuilding(*walls, windows);
    // The order matters: corners need their walls, and the door and wall items come once the walls
    // stand.
    for (const WallPtr& wall : _visuals->walls()) _shopView->AddWall(*wall);
    for (const VisualCorner& corner : _visuals->corners()) _shopView->AddWallCorner(corner);
    if (MapItemOnGridPtr door = _items->GetShopEntrance()) _shopView->AddEntrance(*door->wallItemWrapper);
    for (const MapItemOnGridPtr& item : _items->GetMapItemByTag(NameOf(MapItemType::WallItem)))
      _shopView->AddWallItem(*item->wallItemWrapper);
  }
  // Hides at once, because the parts just built haven't been checked against the camera yet.
  _shopView->ImmediatelyHideBuildingObjects();
}

void ShopDrawing::AddRegion(int32_t index) {
  LayFloor();
  DrawBuilding();
  // Cuts just the new sector; the scenery of the others keeps its state.
  _shopView->CutEnvironmentArea(index);
}

void ShopDrawing::LayFloor() {
  _shopView->ClearOldFloor();
  for (const auto& [group, pieces] : _visuals->tilingFloor()) _shopView->AddFloor(pieces);
}

void ShopDrawing::InitMapItems(const std::vector<MapItemWrapperPtr>& items) {
  // Removes pieces that are no longer listed. The loop then moves or creates the rest, each in its
  // own CatchAndLog, so that one failing piece doesn't keep the others from appearing.
  _shopView->SyncVisualMapItems(items);
  for (const MapItemWrapperPtr& item : items)
    CatchAndLog(item->templateName().c_str(), [&] { _shopView->ChangeVisualMapItem(item); });
}

}  // namespace shop
