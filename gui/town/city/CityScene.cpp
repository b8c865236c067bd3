#include "gui/town/city/CityScene.h"

#include <algorithm>

#include "core/input/RaycastForwarder.h"
#include "core/scenes/GivePlaces.h"
#include "core/scenes/ISceneController.h"
#include "engine/device/Preferences.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/data/town/ITownBuildingsLibrary.h"
#include "gui/town/city/BuildingView.h"
#include "gui/town/city/IBuildingViewService.h"
#include "libs/base/Records.h"

namespace town_gui {
namespace {

// In the order in which this device has met them: so each keeps its plot when an update brings others.
std::vector<std::string> AllBuildings() {
  constexpr char Met[] = "TOWN_BUILDINGS_MET";
  const data::ITownBuildingsLibrary& library = *LazyInjection<data::ITownBuildingsLibrary>();
  auto idents = FromJson<std::vector<std::string>>(ThePreferences().GetText(Met, "[]"));
  for (const auto* building : library.entries())
    if (!std::ranges::count(idents, building->name)) idents.push_back(building->name);
  ThePreferences().SetText(Met, ToJson(idents));
  std::erase_if(idents, [&](const std::string& ident) { return !library.HasEntry(ident); });
  return idents;
}

}  // namespace

// The controller has found it for the first of its places.
void TownScenery::Started() {
  for (size_t i = 1; i < _sceneTypes.size(); ++i)
    LazyInjection<ISceneController>()->AddSceneChangeObject(_sceneTypes[i], this);
}

void TownScenery::OnSceneActive(SceneType) {
  const Ref<SceneObject> original = TheTemplates().Find(_path);
  // With an update of the data a building may have come that the town has no plot for.
  if (GivePlots(*original) && _town) std::exchange(_town, {})->DestroyNow();
  if (!_town) _town = original->Copy(&object());
  _town->SetActive(true);
}

// Buildings for which there is no plot left stand where trees grow, and then close beside others.
bool TownScenery::GivePlots(SceneObject& town) {
  const Ref<SceneObject> plots = town.Find("buildings"), trees = town.Find("spareGround");
  if (!plots) return false;
  const size_t count = plots->childCount();
  if (!GivePlaces(*plots, AllBuildings())) return false;
  for (size_t i = count; i < plots->childCount(); ++i) {
    plots->child(i)->Get<BuildingView>()->CameraAnimation = {};  // it would fly to the other's plot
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
