#include "gui/town/city/CityScene.h"

#include <algorithm>

#include "core/input/RaycastForwarder.h"
#include "core/scenes/GivePlaces.h"
#include "core/scenes/ISceneController.h"
#include "core/utils/PreferredRecords.h"
#include "engine/device/Preferences.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/data/town/ITownBuildingsLibrary.h"
#include "gui/town/city/BuildingView.h"
#include "gui/town/city/IBuildingViewService.h"
#include "libs/base/Records.h"

namespace town_gui {
namespace {

// The buildings, in the order in which this device first saw them, so that updates don't move old ones.
std::vector<std::string> AllBuildings() {
  constexpr char Met[] = "TOWN_BUILDINGS_MET";
  const data::ITownBuildingsLibrary& library = *LazyInjection<data::ITownBuildingsLibrary>();
  auto idents = ReadPreferred<std::vector<std::string>>(Met);
  for (const auto* building : library.entries())
    if (!std::ranges::count(idents, building->name)) idents.push_back(building->name);
  ThePreferences().SetText(Met, ToJson(idents));
  std::erase_if(idents, [&](const std::string& ident) { return !library.HasEntry(ident); });
  return idents;
}

}  // namespace

// The scene controller has registered this object only for the first of _sceneTypes.
void TownScenery::Started() {
  for (size_t i = 1; i < _sceneTypes.size(); ++i)
    LazyInjection<ISceneController>()->AddSceneChangeObject(_sceneTypes[i], this);
}

void TownScenery::OnSceneActive(SceneType) {
  const Ref<SceneObject> original = TheTemplates().Find(_path);
  // If GivePlots has added places for new buildings, the town is copied again from the changed template.
  if (GivePlots(*original) && _town) std::exchange(_town, {})->DestroyNow();
  if (!_town) _town = original->Copy(&object());
  _town->SetActive(true);
}

// Provides a place for each building. If there aren't enough places, buildings replace trees. When no tree is
// left, a building stands close to another one. Returns whether places were added.
bool TownScenery::GivePlots(SceneObject& town) {
  const Ref<SceneObject> plots = town.Find("buildings"), trees = town.Find("spareGround");
  if (!plots) return false;
  const size_t count = plots->childCount();
  if (!GivePlaces(*plots, AllBuildings())) return false;
  for (size_t i = count; i < plots->childCount(); ++i) {
    // The place is a copy of another building's, and the camera movement would lead there.
    plots->child(i)->Get<BuildingView>()->CameraAnimation = {};
    Transform& plot = plots->child(i)->transform();
    Ref<SceneObject> tree;
    if (trees)
      for (const Ref<SceneObject>& next : trees->children())
        if (!tree && next->isActive()) tree = next;
    if (!tree) {
      plot.SetLocalPosition(plot.localPosition() + Vector3(3.5f, 0, -3.5f));
    } else {
      plot.SetLocalPosition(tree->transform().localPosition());
      tree->SetActive(false);
    }
  }
  return true;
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
