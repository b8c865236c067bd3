#include "gui/shop/ShopSceneManager.h"

#include "core/container/IoCUtility.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/outside/ShopEnvironmentView.h"
#include "gui/shop/ShopBuilderPresenter.h"
#include "gui/shop/ShopItemsPresenter.h"
#include "gui/shop/screen/ShopBuilderScreen.h"
#include "libs/base/PerRun.h"

namespace shop_gui {

Ref<ShopSceneManager> ShopSceneManager::instance() { return PerRun<Ref<ShopSceneManager>>(); }
void ShopSceneManager::Created() { PerRun<Ref<ShopSceneManager>>() = this; }

Ref<IShopBuilderScreenView> ShopSceneManager::shopView() const { return _shopScreen; }

void ShopSceneManager::OnSceneActive(SceneType) {
  if (_builderPresenter) return;
  _shopScreen->SetEnvironment(_environmentView);
  _builderPresenter =
      IoCUtility::InstantiateWithDependencies<ShopBuilderPresenter>(TheGame::ioc(), shopView());
  _itemsPresenter = IoCUtility::InstantiateWithDependencies<ShopItemsPresenter>(TheGame::ioc(), shopView());
  // Nobody has followed the shop while he was away.
  _builderPresenter->InitShop();
  _itemsPresenter->ShowAll();
}

void ShopSceneManager::OnSceneDisable() {
  _itemsPresenter.reset();
  _builderPresenter.reset();
}

}  // namespace shop_gui
