#pragma once

#include <memory>
#include <vector>

#include "game/towndefence/SiegeForward.h"
#include "libs/base/Enums.h"
#include "libs/base/Ref.h"

namespace towndefence {

// The state of a battle. The managers write it, and the screen reads it. `currentTime`, `prepareEndTime` and
// `gameEndTime` are points in time, the other times are durations.
struct GameState : Tracked {
  MEMBER_ENUM(State, int32_t, Prepare = 0, InProgress, GameEnded)

  bool autoStartBattle = false, playerWin = false;
  State state = State::Prepare;
  double gameEndTime = 0;
  float defenceTimeLeft = 0, deltaTime = 0, startDuration = 0;
  double currentTime = 0, prepareEndTime = 0;
  std::vector<std::shared_ptr<TownDefenceTower>> towers;  // including those that have fallen
  std::vector<std::shared_ptr<TownDefenceHorde>> hordes;  // the oldest first
  float supplies = 0, productionSpeed = 0, maxSupplies = 0;
  // The characters outside the towers: the strongest first, then those who have to rest.
  std::vector<std::shared_ptr<TowerHero>> heroes;
  float spawnWarningTime = 0, preparePhaseDuration = 0;

  float elapsed() const { return startDuration - defenceTimeLeft; }
};

}  // namespace towndefence
