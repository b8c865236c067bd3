/*
 * Passes the events of a visited shop's layout, items and camera on to the drawing code. A change
 * of the map data draws floor and building. When the item manager is cleared, it is filled again
 * from the layout's records, and its onInitMapItems event then leads to InitMapItems, which draws
 * the furniture.
 */
#include "game/shop/scene/NeighborShopManager.h"

#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/MapTemplate.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/scene/IShopBuilderScreenView.h"

namespace shop {

// The view is fetched once, here. `_shopView` must stay declared before `_drawing`, which is
// constructed from it.
NeighborShopManager::NeighborShopManager(IIoC& ioc, IShopBuilderManager& layout, IMapItemManager& items,
                                         IWallItemsManager&, IScreenViewContainer& screens)
    : _layout(layout), _items(items), _shopView(screens.screenView()), _drawing(ioc, _shopView) {
  layout.onChangeMapData.Add(this, &NeighborShopManager::InitShop);
  items.onInitMapItems.Add(this, &NeighborShopManager::InitMapItems);
  items.onClear.Add(this, &NeighborShopManager::FilledShopItemsStorage);
  if (Ref<scene::CameraManager> camera = scene::CameraManager::instance())
    camera->onCameraChangeTransform.Add(this, &NeighborShopManager::ChangeCameraTransform);
}

void NeighborShopManager::InitShop() {
  // Without map data nothing is drawn and the marker stays untouched. With it, a null extension
  // removes the marker.
  if (_drawing.InitShop()) _shopView->AddAreaExpandProgress(_layout.currentExtensionInProgress());
}

void NeighborShopManager::FilledShopItemsStorage() {
  std::vector<MapItemWrapperPtr> wrappers;
  // Records for which TryCreate returns null are left out, and the others are still passed on.
  for (const auto& [id, record] : _layout.mapItems())
    if (auto wrapper = MapItemWrapper::TryCreate(record, _library->TryGetValue(record->name),
                                                 _layout.mapTemplate().size_x))
      wrappers.push_back(std::move(wrapper));
  _items.InitMapItems(wrappers);
}

void NeighborShopManager::ChangeCameraTransform() {
  if (_shopView) _shopView->HideBuildingObjects();
}

}  // namespace shop
