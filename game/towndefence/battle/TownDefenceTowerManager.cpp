/*
 * Builds the towers of a battle from the template and keeps the player's supplies in step with
 * them. Prepare must run first, since the other methods work on the towers that it puts into
 * `state`. In each tick Update runs the towers and adds their production to the supplies, while
 * AddTowerSupplies moves supplies into one tower. Fallen towers stay in `state.towers` with a
 * production of 0.
 */
#include "game/towndefence/battle/TownDefenceTowerManager.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/scene/SceneObject.h"
#include "game/data/town/TownDefenceTemplate.h"
#include "game/town/ITownBuildingsService.h"
#include "game/towndefence/battle/BattleCommands.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/TownDefenceFlow.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "game/towndefence/field/TowerView.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace towndefence {

void TownDefenceTowerManager::Prepare(GameState& state) const {
  state.towers.clear();
  for (const TowerTemplate& place : _template.towers) {
    auto view = std::ranges::find(_towerPoints, place.position,
                                  [](const Ref<TowerView>& it) { return it->object().name(); });
    if (view == _towerPoints.end()) {
      CustomLog::LogError("Tower spawn not found : " + place.position);
      continue;
    }
    // A tower tied to a building is left out, without an error, while that building is missing or
    // locked.
    if (!place.building_name.empty()) {
      Ref<town::ITownBuilding> building = _buildings.TryGetBuilding(place.building_name);
      if (!building || building->state() == town::TownBuildingState::Locked) continue;
    }
    auto tower = std::make_shared<TownDefenceTower>(place, **view, _template, _supplyCapKoef, _dispatcher);
    _dispatcher.DispatchCommand(BindTowerCommand{.tower = tower.get()});
    state.towers.push_back(tower);
  }
  UpdateProductionSpeed(state);
}

int32_t TownDefenceTowerManager::AddTowerSupplies(GameState& state, TownDefenceTower& tower,
                                                  int32_t count) const {
  if (!tower.stands()) return 0;
  // If 7 supplies are offered and the tower has room for 2.5, the player pays 3. A negative
  // `count` is treated as 0.
  int32_t moved = tower.AddSupplies(std::max(0, std::min(count, ToInt32(state.supplies))));
  state.supplies -= float(moved);
  UpdateProductionSpeed(state);
  _dispatcher.DispatchCommand(
      RKSupplyChangedCommand{.supply = ToInt32(state.supplies), .maxSupply = ToInt32(state.maxSupplies)});
  return moved;
}

void TownDefenceTowerManager::Update(GameState& state) {
  state.productionSpeed = 0;
  for (const auto& tower : state.towers) {
    tower->Update(state);
    state.productionSpeed += tower->productionSpeed();
    // The flag is reset as it is read, so a fall is reported once.
    if (std::exchange(tower->isDestroyedThatTick, false)) SiegeStats().SendBuildingDestroyed(*tower, state);
  }
  // With 98 of 100 supplies, a speed of 20 and a `deltaTime` of 0.25, the sum of 103 is cut to
  // 100.
  state.supplies =
      std::max(0.0f, std::min(state.supplies + state.productionSpeed * state.deltaTime, state.maxSupplies));
}

bool TownDefenceTowerManager::HasAliveTowers(const GameState& state) {
  return std::ranges::any_of(state.towers, &TownDefenceTower::stands);
}

void TownDefenceTowerManager::UpdateProductionSpeed(GameState& state) {
  state.productionSpeed = 0;
  for (const auto& tower : state.towers) state.productionSpeed += tower->productionSpeed();
}

}  // namespace towndefence
