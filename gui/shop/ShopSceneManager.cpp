/*
 * Builds the shop's presenters when the scene becomes active and drops them when it is disabled.
 * The hub presenter doubles as the flag for this: while it exists, another activation only shows
 * the menu again. The stock presenter takes the item presenter that ShopHubPresenter hands out, so
 * the hub has to be created first.
 */
#include "gui/shop/ShopSceneManager.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/IoCUtility.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/player/IFeatureManager.h"
#include "game/shop/handling/MapItemsInteractiveService.h"
#include "game/shop/outside/ShopEnvironmentView.h"
#include "gui/core/IGUIManager.h"
#include "gui/hud/IGlobalCanvas.h"
#include "gui/inventory/showcases/StockPresenter.h"
#include "gui/shop/ShopBuilderPresenter.h"
#include "gui/shop/ShopItemsPresenter.h"
#include "gui/shop/hub/ShopHubPresenter.h"
#include "gui/shop/screen/ShopBuilderScreen.h"
#include "libs/base/ResettableSingleton.h"

namespace shop_gui {

Ref<ShopSceneManager> ShopSceneManager::instance() { return ResettableSingleton<Ref<ShopSceneManager>>(); }
void ShopSceneManager::Created() { ResettableSingleton<Ref<ShopSceneManager>>() = this; }

Ref<IShopBuilderScreenView> ShopSceneManager::shopView() const { return _shopScreen; }

void ShopSceneManager::OnSceneActive(SceneType) {
  TheGame::ioc().Require<IGlobalCanvas>();  // creates the HUD if it doesn't exist yet
  if (!_shopHubPresenter) {
    // The hub gets this screen in the next step, so the environment is set before a presenter can
    // use it.
    _shopScreen->SetEnvironment(_environmentView);
    _shopHubPresenter = IoCUtility::InstantiateWithDependencies<ShopHubPresenter>(
        TheGame::ioc(), shopView(), _mapItemsInteractiveService);
    _stockPresenter = IoCUtility::InstantiateWithDependencies<inventory_gui::StockPresenter>(
        TheGame::ioc(), ShopHubPresenter::shopItemsPresenter(), shopView());
    // The shop may have changed while the player was elsewhere.
    ShopHubPresenter::shopBuilderPresenter()->InitShop();
    ShopHubPresenter::shopItemsPresenter()->ShowAll();
  }
  _shopHubPresenter->ShowMenu();
}

void ShopSceneManager::OnSceneDisable() {
  _stockPresenter.reset();
  // The member is already null when Dispose runs, so a second call does nothing. The local pointer
  // keeps the hub alive until Dispose returns.
  if (std::shared_ptr<ShopHubPresenter> hub = std::exchange(_shopHubPresenter, nullptr)) hub->Dispose();
}

}  // namespace shop_gui
