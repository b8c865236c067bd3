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
  if (!_layout->currentMapData()) return false;
  std::vector<int32_t> opened;
  for (const AreaWrapper& area : _geometry->shop_internal_area()) opened.push_back(area.index);
  _shopView->SetHiddenAreas(std::move(opened));

  BuildShopFromLogic();
  for (const WallPtr& wall : _visuals->walls())
    if (!wall->frame.wall_clean.empty()) {
      _shopView->ChangeWallMaterialsToTemplate(wall->frame.wall_clean);
      break;
    }
  LayFloor();
  _shopView->ImmediatelyHideBuildingObjects();
  return true;
}

void ShopDrawing::BuildShopFromLogic(const std::string& forcedWallTemplate) {
  _shopView->Clear();
  _shopView->SetFrameSkin(_visuals->currentFrameSkinParam());
  for (BuildingType role : {BuildingType::Wall, BuildingType::Corner})
    _shopView->CheckDestructElements(_visuals->walls(), role);
  AddWallsAndCorners(forcedWallTemplate);
  createEntrance ? createEntrance() : CreateEntrance();
  for (const MapItemOnGridPtr& item : _items->GetMapItemByTag(NameOf(MapItemType::WallItem)))
    _shopView->AddWallItem(*item->wallItemWrapper);
  if (const SurfaceKitTemplate* windows = _surfaces->currentWindowSkin())
    _shopView->ChangeWindowsSkin(windows->template_);
}

void ShopDrawing::CreateEntrance() {
  if (MapItemOnGridPtr door = _items->GetShopEntrance()) _shopView->AddEntrance(*door->wallItemWrapper);
}

void ShopDrawing::AddRegion(int32_t index) {
  LayFloor();
  for (const VisualCorner& corner : _visuals->corners()) _shopView->UpdateWallCorner(corner);
  _shopView->DestructBuildingObject(_visuals->wallsToDistract());
  _shopView->DestructBuildingObject(_visuals->cornersToDistract());
  AddWallsAndCorners("");
  _shopView->ImmediatelyHideBuildingObjects();
  _shopView->CutEnvironmentArea(index);
}

void ShopDrawing::LayFloor() {
  _shopView->ClearOldFloor();
  for (const auto& [group, pieces] : _visuals->tilingFloor()) _shopView->AddFloor(pieces);
}

void ShopDrawing::AddWallsAndCorners(const std::string& forcedWallTemplate) {
  const std::vector<WallPtr>& walls = _visuals->walls();
  for (const WallPtr& wall : walls) _shopView->AddWall(*wall, forcedWallTemplate);
  _shopView->PaintWall(walls.empty() ? Vector2() : walls.back()->texturePosition);
  for (const VisualCorner& corner : _visuals->corners()) _shopView->AddWallCorner(corner);
}

void ShopDrawing::InitMapItems(const std::vector<MapItemWrapperPtr>& items) {
  _shopView->SyncVisualMapItems(items);
  for (const MapItemWrapperPtr& item : items) _shopView->ChangeVisualMapItem(item);
}

}  // namespace shop
