#include "gui/towndefence/battle/TowerDefenceManager.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/chance/IRandomPoolModel.h"
#include "core/container/IoCUtility.h"
#include "core/container/LazyInjection.h"
#include "core/scenes/GivePlaces.h"
#include "engine/scene/SceneObject.h"
#include "game/data/town/ITownDefenceLibrary.h"
#include "game/data/town/ITownDefencePresetsLibrary.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/workers/IWorkerService.h"
#include "game/town/ITownBuildingsService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/battle/TownDefenceGame.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "game/towndefence/field/SpawnView.h"
#include "game/towndefence/field/TowerView.h"
#include "gui/controls/SetShown.h"
#include "gui/town/city/BuildingView.h"
#include "gui/town/city/IBuildingViewService.h"
#include "gui/towndefence/battle/TowerDefenceGuiWindow.h"
#include "gui/towndefence/battle/TownDefenceGamePresenter.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "libs/logging/CustomLog.h"

namespace towndefence_gui {

namespace {

template <class View>
std::vector<Ref<SceneObject>> ObjectsOf(const std::vector<Ref<View>>& views) {
  std::vector<Ref<SceneObject>> objects;
  for (const Ref<View>& view : views) objects.push_back(&view->object());
  return objects;
}

// Makes sure that there is an object with a view for each of these names. Missing objects are created beside
// the first view, and their views are added to `views`.
template <class View>
void GivePlacesTo(std::vector<Ref<View>>& views, const std::vector<std::string>& names) {
  const Ref<SceneObject> places = views.front()->object().parent();
  GivePlaces(*places, names);
  views = places->GetAllInChildren<View>();
}

}  // namespace

std::vector<Ref<SceneObject>> TowerDefenceManager::spawnObjects() const { return ObjectsOf(_spawns); }
std::vector<Ref<SceneObject>> TowerDefenceManager::towerObjects() const { return ObjectsOf(_towers); }

// Creates the battle in the first frame after the change of scene, because it needs the town's buildings.
void TowerDefenceManager::Frame() {
  if (std::exchange(_isDue, false)) BuildBattle();
  if (auto game = _game) game->UpdateGameLoop();
  if (_gamePresenter) _gamePresenter->Update();
}

void TowerDefenceManager::BuildBattle() {
  if (!LazyInjection<ITownDefenceMetaManager>()->metaData())
    return CustomLog::LogError("There is no siege to fight");
  LazyInjection<town_gui::IBuildingViewService>()->UpdateBuildingStages();
  PrepareField();

  IIoC& ioc = TheGame::ioc();
  _game = IoCUtility::InstantiateWithDependencies<TownDefenceGame>(
      ioc, Battlefield{_spawns, _towers, _objectSpawnRott, _corpsesSystem});
  _hubPresenter = NewPresenter<TowerDefenceHubPresenter>();
  _hubPresenter->ShowMenu(*_game);
  _gamePresenter = IoCUtility::InstantiateWithDependencies<TownDefenceGamePresenter>(
      ioc, BattleScreen{_game.get(), _hubPresenter, _radiusDrawer});
  _game->Prepare();
  BindBuildings();
  _townsfolk = SceneObject::FindByTag("Townsfolk");
  SetShown(_townsfolk, false);
}

// Provides a place for each spawn point and each tower. A building's tower stands at the building.
void TowerDefenceManager::PrepareField() {
  std::vector<std::string> gates, towers;
  for (const auto* preset : LazyInjection<data::ITownDefencePresetsLibrary>()->entries())
    for (const data::WaveTemplate& wave : preset->data.waves)
      gates.insert(gates.end(), wave.possible_spawns.begin(), wave.possible_spawns.end());
  GivePlacesTo(_spawns, gates);

  const auto& all = LazyInjection<data::ITownDefenceLibrary>()->template_().towers;
  // Towers without a building come first, because the first of _towers protects the player's shop.
  for (bool hasBuilding : {false, true})
    for (const data::TowerTemplate& tower : all)
      if (tower.building_name.empty() != hasBuilding) towers.push_back(tower.position);
  GivePlacesTo(_towers, towers);
  LazyInjection<town_gui::IBuildingViewService> buildings;
  for (const data::TowerTemplate& tower : all)
    for (const Ref<TowerView>& view : _towers)
      if (auto building = buildings->GetBuildingView(tower.building_name);
          building && view->object().name() == tower.position)
        view->transform().SetPosition(building->transform().position());
}

// Tells each tower's view what will be destroyed with the tower: the building's model, or the player's shop.
void TowerDefenceManager::BindBuildings() {
  LazyInjection<town_gui::IBuildingViewService> buildings;
  for (const auto& tower : _game->state().towers) {
    Ref<town_gui::BuildingView> building = buildings->GetBuildingView(tower->buildingName);
    if (!building && tower->bindedToRealBuilding())
      CustomLog::LogError("No building view " + tower->buildingName + " found for tower " + tower->ident);
    const bool isShop = tower->view == _towers.front();
    tower->view->SetDynamicActiveView(building ? building->stageInstance()
                                      : isShop ? SceneObject::FindByTag("ShopTower")
                                               : nullptr);
  }
}

void TowerDefenceManager::Disabled() {
  if (Ref<TowerDefenceHubPresenter> hub = std::exchange(_hubPresenter, nullptr)) hub->Dispose();
  if (auto presenter = std::exchange(_gamePresenter, nullptr)) presenter->Clear();
  _game = nullptr;
  SetShown(_townsfolk, true);
}

}  // namespace towndefence_gui
