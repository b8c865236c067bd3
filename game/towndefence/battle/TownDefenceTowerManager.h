#pragma once

#include <vector>

#include "game/towndefence/SiegeForward.h"
#include "libs/base/Ref.h"

namespace towndefence {

// Creates and updates the towers of a battle, and counts the player's supplies, which towers produce and use.
class TownDefenceTowerManager {
 public:
  TownDefenceTowerManager(town::ITownBuildingsService& buildings, IRKCommandDispatcher& dispatcher,
                          const TownDefenceTemplate& template_, std::vector<Ref<TowerView>> towerPoints,
                          float supplyCapKoef)
      : _buildings(buildings),
        _dispatcher(dispatcher),
        _template(template_),
        _towerPoints(std::move(towerPoints)),
        _supplyCapKoef(supplyCapKoef) {}

  void Prepare(GameState& state) const;
  // Returns how many supplies were taken from the player.
  int32_t AddTowerSupplies(GameState& state, TownDefenceTower& tower, int32_t count) const;

  static void Update(GameState& state);
  static bool HasAliveTowers(const GameState& state);
  static void UpdateProductionSpeed(GameState& state);

 private:
  town::ITownBuildingsService& _buildings;
  IRKCommandDispatcher& _dispatcher;
  const TownDefenceTemplate& _template;
  std::vector<Ref<TowerView>> _towerPoints;
  float _supplyCapKoef;
};

}  // namespace towndefence
