#pragma once

#include <span>
#include <string>
#include <vector>

#include "game/towndefence/SiegeForward.h"
#include "libs/base/Event.h"

namespace towndefence {

// A horde that is yet to come: where, when and how strong has been rolled.
struct TownDefenceWave : Tracked {
  Event<const TownDefenceWave&> onSpawned;
  std::string spawnPositionName, enemyType;
  Ref<Transform> spawnPoint, focusPoint;
  float spawnTime = 0;  // seconds into the battle
  float hp = 0;
};

// Rolls the waves of a battle, announces each a while before it comes, and hands them out in their order.
class TownDefenceWaveManager {
 public:
  // A wave for which the data or the scene lacks something is logged and left out.
  TownDefenceWaveManager(IRKCommandDispatcher& dispatcher, IRandomPoolModel& random,
                         const TownDefenceTemplate& template_, std::span<const WaveTemplate> waves,
                         float hpMul, std::span<const Ref<SpawnView>> spawns);

  void Prepare() { UpdateWarnings(0); }
  // Begins at most one wave; null when none is due.
  TownDefenceWave* TrySpawnNextHorde(float elapsedTime);
  std::span<const std::unique_ptr<TownDefenceWave>> nextWaves() const {
    return _waves;
  }  // all, by their time
  bool wavesEnded() const { return _nextToSpawn == _waves.size(); }

 private:
  void UpdateWarnings(float elapsedTime);

  IRKCommandDispatcher& _dispatcher;
  float _warningTime;
  std::vector<std::unique_ptr<TownDefenceWave>> _waves;  // by their time
  size_t _nextToSpawn = 0, _nextToAnnounce = 0;
};

}  // namespace towndefence
