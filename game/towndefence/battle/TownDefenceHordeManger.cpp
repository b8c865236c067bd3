/*
 * Spawns at most one due wave per tick, then updates the living hordes and drops the dead ones.
 * Spawn adds to `state.hordes` before the loop, so a new horde already acts in the tick in which
 * it appears. Whether the attack is over depends on both the waves and `state.hordes`.
 */
#include "game/towndefence/battle/TownDefenceHordeManger.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/town/TownDefenceTemplate.h"
#include "game/towndefence/battle/BattleCommands.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/TownDefenceFlow.h"
#include "game/towndefence/battle/TownDefenceHorde.h"
#include "game/towndefence/field/HordeEntity.h"

namespace towndefence {

void TownDefenceHordeManger::Update(GameState& state) {
  if (TownDefenceWave* wave = _waves.TrySpawnNextHorde(state.elapsed())) Spawn(*wave, state);

  if (++_aggroIndex >= state.hordes.size()) _aggroIndex = 0;
  for (size_t i = 0; i < state.hordes.size();) {
    // The copied pointer keeps the horde alive after it is erased. `i` stays as it is then,
    // because the next horde moves into the free place.
    std::shared_ptr<TownDefenceHorde> horde = state.hordes[i];
    if (horde->hp > 0) {
      horde->Update(state, i++ == _aggroIndex);
      continue;
    }
    std::erase(state.hordes, horde);
    SiegeStats().SendEnemyKilled(horde->enemyType, state);
    horde->Destroy();
  }
}

void TownDefenceHordeManger::Spawn(TownDefenceWave& wave, GameState& state) {
  wave.onSpawned.Raise(wave);
  wave.onSpawned.Clear();
  auto horde = std::make_shared<TownDefenceHorde>(*_template.enemies.Find(wave.enemyType), wave, _hordeParent,
                                                  _controls, _dispatcher);
  horde->view->PrepareCorpses(*_corpses);
  state.hordes.push_back(horde);
  SiegeStats().SendEnemySpawned(horde->enemyType, state);
  _dispatcher.DispatchCommand(BindTownDefenceHordeCommand{.horde = horde.get()});
}

bool TownDefenceHordeManger::AllHordesEnded(const GameState& state) const {
  // Between two waves the field can be empty, so both conditions are needed.
  return _waves.wavesEnded() && state.hordes.empty();
}

}  // namespace towndefence
