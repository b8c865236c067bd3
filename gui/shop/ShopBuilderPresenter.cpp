#include "gui/shop/ShopBuilderPresenter.h"

#include "game/scene/camera/CameraManager.h"
#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/scene/IShopBuilderScreenView.h"

namespace shop_gui {

ShopBuilderPresenter::ShopBuilderPresenter(IIoC& ioc, IShopBuilderManager& layout,
                                           Ref<IShopBuilderScreenView> view)
    : _shopView(view), _drawing(ioc, view) {
  layout.onChangeMapData.Add(this, &ShopBuilderPresenter::InitShop);
  layout.onAddShopRegion.Add(this, &ShopBuilderPresenter::AddRegion);
  if (Ref<scene::CameraManager> camera = scene::CameraManager::instance())
    camera->onCameraChangeTransform.Add(this, &ShopBuilderPresenter::ChangeCameraTransform);
}

void ShopBuilderPresenter::InitShop() {
  if (_drawing.InitShop()) ChangeCameraTransform();
}

void ShopBuilderPresenter::RecreateBuilding(const std::string& forcedTemplate) {
  _drawing.BuildShopFromLogic(forcedTemplate);
  _shopView->HideBuildingObjects();
  _shopView->ChangeWallMaterialsToTemplate(forcedTemplate);
}

void ShopBuilderPresenter::AddRegion(const ExtensionRegionPtr& area) { _drawing.AddRegion(area->index); }

void ShopBuilderPresenter::ChangeCameraTransform() { _shopView->HideBuildingObjects(); }

}  // namespace shop_gui
