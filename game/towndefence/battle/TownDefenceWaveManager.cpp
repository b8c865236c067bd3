/*
 * Turns wave records into waves with rolled places, times and strengths, sorts them by time, and
 * walks the list with one index for warnings and one for spawning. Waves stay in the list after
 * they spawn, so pointers to them outlive the spawning. TrySpawnNextHorde must be called
 * repeatedly with the battle's time, as it moves both indices.
 */
#include "game/towndefence/battle/TownDefenceWaveManager.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/chance/IRandomPoolModel.h"
#include "engine/scene/SceneObject.h"
#include "game/data/town/TownDefencePresetTemplate.h"
#include "game/data/town/TownDefenceTemplate.h"
#include "game/towndefence/battle/BattleCommands.h"
#include "game/towndefence/field/SpawnView.h"
#include "libs/logging/CustomLog.h"

namespace towndefence {

namespace {

template <class Number>
float RollBetween(const std::vector<Number>& minMax, IRandomPoolModel& random) {
  // A single value is used as it is, without a random draw. `minMax` must not be empty, which Roll
  // checks beforehand.
  return float(minMax.size() == 1 ? minMax[0] : random.GetLocalRandomFloat(minMax[0], minMax[1]));
}

std::unique_ptr<TownDefenceWave> Roll(const WaveTemplate& record, IRandomPoolModel& random,
                                      std::span<const Ref<SpawnView>> spawns, float hpMul) {
  const std::vector<std::string>& places = record.possible_spawns;
  if (places.empty() || record.min_max_spawn_time.empty() || record.min_max_hp.empty()) return nullptr;
  auto wave = std::make_unique<TownDefenceWave>();
  // The result is used as an index, so the upper bound of the draw must be exclusive.
  wave->spawnPositionName =
      places[places.size() == 1 ? 0 : size_t(random.GetLocalRandom(0, int32_t(places.size())))];
  auto spawn = std::ranges::find(spawns, wave->spawnPositionName,
                                 [](const Ref<SpawnView>& it) { return it->object().name(); });
  if (spawn == spawns.end()) return nullptr;
  wave->spawnPoint = &(*spawn)->transform();
  wave->focusPoint = (*spawn)->focusPoint;
  wave->spawnTime = RollBetween(record.min_max_spawn_time, random);
  wave->hp = RollBetween(record.min_max_hp, random) * hpMul;
  wave->enemyType = record.type;
  return wave;
}

}  // namespace

TownDefenceWaveManager::TownDefenceWaveManager(IRKCommandDispatcher& dispatcher, IRandomPoolModel& random,
                                               const TownDefenceTemplate& template_,
                                               std::span<const WaveTemplate> waves, float hpMul,
                                               std::span<const Ref<SpawnView>> spawns)
    : _dispatcher(dispatcher), _warningTime(template_.wave_warning_time) {
  for (const WaveTemplate& record : waves) {
    if (auto wave = template_.enemies.Contains(record.type) ? Roll(record, random, spawns, hpMul) : nullptr)
      _waves.push_back(std::move(wave));
    else
      CustomLog::LogError("A wave of " + record.type +
                          " lacks its enemy, its place, its time or its strength");
  }
  // Both indices rely on this order. Waves with equal times keep the order of their records.
  std::ranges::stable_sort(_waves, {}, &TownDefenceWave::spawnTime);
}

void TownDefenceWaveManager::UpdateWarnings(float elapsedTime) {
  // Keeps a wave that has already spawned from being announced afterwards.
  _nextToAnnounce = std::max(_nextToAnnounce, _nextToSpawn);
  // With a warning time of 10, the call at 25 seconds announces the waves due by 35.
  while (_nextToAnnounce < _waves.size() && _waves[_nextToAnnounce]->spawnTime <= _warningTime + elapsedTime)
    _dispatcher.DispatchCommand(BindTownDefenceWaveCommand{.wave = _waves[_nextToAnnounce++].get()});
}

TownDefenceWave* TownDefenceWaveManager::TrySpawnNextHorde(float elapsedTime) {
  if (wavesEnded()) return nullptr;
  UpdateWarnings(elapsedTime);
  // Gives out one wave per call, so if two are due at 30 seconds, the second comes with the next
  // call.
  return elapsedTime >= _waves[_nextToSpawn]->spawnTime ? _waves[_nextToSpawn++].get() : nullptr;
}

}  // namespace towndefence
