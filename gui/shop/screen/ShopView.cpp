/*
 * Finds the shop's scene by its tag and supplies the screen on which a shop is drawn. One
 * container returns the main screen; the other adds a second screen to the scene and keeps the
 * main one hidden and inactive until Dispose.
 */
#include "gui/shop/screen/ShopView.h"

#include "engine/scene/SceneObject.h"

namespace shop_gui {

Ref<ShopView> ShopView::Find() {
  Ref<SceneObject> tagged = SceneObject::FindByTag("ShopScreen");
  return tagged ? tagged->Get<ShopView>() : nullptr;
}

Ref<IShopBuilderScreenView> ScreenViewContainer::screenView() {
  Ref<ShopView> view = ShopView::Find();
  if (!view) return nullptr;
  view->mainScreenView()->SetEnvironment(view->environmentView());
  return view->mainScreenView();
}

Ref<IShopBuilderScreenView> TempScreenViewContainer::screenView() {
  // Later calls return the same screen, so the main one is hidden only once.
  if (_temp) return _temp;
  Ref<ShopView> view = ShopView::Find();
  if (!view) return nullptr;
  _temp = SceneObject::Create("neighbor", &view->object())->Add<TemporaryShopBuilderScreen>();
  _temp->SetEnvironment(view->environmentView());
  _main = view->mainScreenView();
  _main->SetVisible(false);
  _interactiveService = view->interactiveService();
  _interactiveService->SetActive(false);
  return _temp;
}

void TempScreenViewContainer::Dispose() {
  if (_main) _main->SetVisible(true);
  if (_interactiveService) _interactiveService->SetActive(true);
  // Null if no screen was requested or the scene wasn't found.
  if (!_temp) return;
  _temp->SetVisible(false);
  _temp->object().Destroy();
}

}  // namespace shop_gui
