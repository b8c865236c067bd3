#pragma once

#include <span>
#include <string>
#include <vector>

#include "game/towndefence/SiegeForward.h"
#include "libs/base/Event.h"

namespace towndefence {

// A horde that is yet to come. Its place, time and strength are already chosen.
struct TownDefenceWave : Tracked {
  Event<const TownDefenceWave&> onSpawned;
  std::string spawnPositionName, enemyType;
  Ref<Transform> spawnPoint, focusPoint;
  float spawnTime = 0;  // seconds into the battle
  float hp = 0;
};

// Chooses at random when, where and how strong the waves of a battle are, and announces each wave in advance.
class TownDefenceWaveManager {
 public:
  // Skips each wave whose data is incomplete, or whose enemy or SpawnView doesn't exist, and logs an error.
  TownDefenceWaveManager(IRKCommandDispatcher& dispatcher, IRandomPoolModel& random,
                         const TownDefenceTemplate& template_, std::span<const WaveTemplate> waves,
                         float hpMul, std::span<const Ref<SpawnView>> spawns);

  void Prepare() { UpdateWarnings(0); }
  // Returns the next wave if its time has come, otherwise null.
  TownDefenceWave* TrySpawnNextHorde(float elapsedTime);
  // All waves, in the order of their times.
  std::span<const std::unique_ptr<TownDefenceWave>> nextWaves() const { return _waves; }
  bool wavesEnded() const { return _nextToSpawn == _waves.size(); }

 private:
  void UpdateWarnings(float elapsedTime);

  IRKCommandDispatcher& _dispatcher;
  float _warningTime;
  std::vector<std::unique_ptr<TownDefenceWave>> _waves;  // sorted by `spawnTime`
  size_t _nextToSpawn = 0, _nextToAnnounce = 0;
};

}  // namespace towndefence
