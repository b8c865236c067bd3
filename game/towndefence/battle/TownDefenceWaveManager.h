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

// Chooses the waves of a battle at random, announces each a while before it comes, and returns them in order.
class TownDefenceWaveManager {
 public:
  // If a wave lacks something in the data or the scene, it is logged and left out.
  TownDefenceWaveManager(IRKCommandDispatcher& dispatcher, IRandomPoolModel& random,
                         const TownDefenceTemplate& template_, std::span<const WaveTemplate> waves,
                         float hpMul, std::span<const Ref<SpawnView>> spawns);

  void Prepare() { UpdateWarnings(0); }
  // Returns the next wave if it is due, or null.
  TownDefenceWave* TrySpawnNextHorde(float elapsedTime);
  // All waves, in the order of their times.
  std::span<const std::unique_ptr<TownDefenceWave>> nextWaves() const { return _waves; }
  bool wavesEnded() const { return _nextToSpawn == _waves.size(); }

 private:
  void UpdateWarnings(float elapsedTime);

  IRKCommandDispatcher& _dispatcher;
  float _warningTime;
  std::vector<std::unique_ptr<TownDefenceWave>> _waves;  // by their time
  size_t _nextToSpawn = 0, _nextToAnnounce = 0;
};

}  // namespace towndefence
