#include "gui/town/city/CityScene.h"

#include "core/input/RaycastForwarder.h"
#include "core/scenes/ISceneController.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "gui/town/city/BuildingView.h"
#include "gui/town/city/IBuildingViewService.h"

namespace town_gui {

// The controller has found it for the first of its places.
void TownScenery::Started() {
  for (size_t i = 1; i < _sceneTypes.size(); ++i)
    LazyInjection<ISceneController>()->AddSceneChangeObject(_sceneTypes[i], this);
}

void TownScenery::OnSceneActive(SceneType) {
  if (!_town) _town = TheTemplates().Find(_path)->Copy(&object());
  _town->SetActive(true);
}

void TownScenery::OnSceneDisable() {
  if (_town) _town->SetActive(false);
}

void CitySceneView::OnSceneActive(SceneType) {
  _wasActive = true;
  _buildingViewService->OnSceneActive();
}

void CitySceneView::OnSceneResync() {
  if (_wasActive) _buildingViewService->OnSceneResync();
}

void BuildingClickService::Started() {
  Ref<RaycastForwarder> touches = RaycastForwarder::instance();
  if (!touches) return;
  touches->OnClickDown.Add(this, [this](Vector2, const Ref<SceneObject>&, RouterType) { _isDrag = false; });
  touches->OnDrag.Add(this, [this](Vector2, Vector2, const Ref<SceneObject>&) { _isDrag = true; });
  touches->OnClickUp.Add(this, &BuildingClickService::OnClick);
}

void BuildingClickService::OnClick(Vector2, const Ref<SceneObject>& hit, RouterType type) {
  if (type != RouterType::Object3d || _isDrag || !hit) return;
  if (Ref<BuildingView> view = hit->Get<BuildingView>()) view->OnClick(_sceneController->ActiveScene());
}

}  // namespace town_gui
