/*
 * Gives access to the objects of the loaded outpost scene. The interactive service and the navmesh
 * condition are both reached through the builder screen, which is looked up once and then kept.
 */
#include "gui/outposts/screen/OutpostServicesProvider.h"

#include "engine/scene/SceneObject.h"
#include "game/pathfinder/NavmeshConditionBase.h"
#include "game/shop/handling/MapItemsInteractiveService.h"
#include "gui/shop/screen/ShopBuilderScreen.h"

namespace outposts_gui {

Ref<SceneObject> OutpostServicesProvider::outpostSceneRoot() {
  return SceneObject::FindByTag("OutpostSceneRoot");
}

Ref<shop_gui::ShopBuilderScreen> OutpostServicesProvider::shopBuilderScreenView() {
  // Searches only while `_view` is null, so a search made before the scene has loaded is repeated
  // on the next call.
  if (Ref<SceneObject> tagged = _view ? nullptr : SceneObject::FindByTag("OutpostShopView"))
    _view = tagged->Get<shop_gui::ShopBuilderScreen>();
  return _view;
}

Ref<shop::IMapItemsInteractiveService> OutpostServicesProvider::interactiveService() {
  // This call also fills `_view`, which the next line uses.
  if (!shopBuilderScreenView()) return nullptr;
  return _view->object().Get<shop::MapItemsInteractiveService>();
}

Ref<pathfinder::NavmeshConditionBase> OutpostServicesProvider::navMeshCondition() {
  return shopBuilderScreenView() ? _view->navMeshCondition() : nullptr;
}

}  // namespace outposts_gui
