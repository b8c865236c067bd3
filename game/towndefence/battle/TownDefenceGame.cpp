/*
 * Runs a siege from the preparation to the result. The managers for towers, hordes and heroes work
 * on the one GameState owned here. Prepare fills it, Start switches it to InProgress, and
 * UpdateGameLoop then runs a Tick per call until CheckEndConditions finds an end and EndGame
 * passes the outcome on. The player's actions go through a manager first and are reported to
 * SiegeStats afterwards.
 */
#include "game/towndefence/battle/TownDefenceGame.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/town/ITownDefenceLibrary.h"
#include "game/data/town/TownDefencePresetTemplate.h"
#include "game/towndefence/FinishBattleState.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/TownDefenceMetaDataWrapper.h"
#include "game/towndefence/battle/BattleCommands.h"
#include "game/towndefence/battle/TownDefenceFlow.h"
#include "game/towndefence/battle/TownDefenceHorde.h"
#include "game/towndefence/battle/TownDefenceTower.h"
#include "game/towndefence/field/HordeAgents.h"
#include "game/towndefence/field/TownDefenceSoundManager.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"

namespace towndefence {

namespace {

using State = GameState::State;

const TownDefencePresetData& PresetOf(const ITownDefenceMetaManager& metaManager) {
  // Static, because a reference to it is returned. It stands in when there is no current preset.
  static const TownDefencePresetData noWaves;
  const TownDefencePresetData* preset = metaManager.GetCurrentPreset();
  return preset ? *preset : noWaves;
}

float ByDifficulty(const ITownDefenceMetaManager& metaManager, double coefficient) {
  // A difficulty of 2 with a coefficient of 1.5 gives 3.
  return float(metaManager.metaData()->difficulty * coefficient);
}

}  // namespace

// _hordeManager gets *this while _heroManager doesn't exist yet, so ExtractHero must not be called
// before the constructor is done.
TownDefenceGame::TownDefenceGame(ITownDefenceLibrary& library, IRKCommandDispatcher& dispatcher,
                                 IRandomPoolModel& random, town::ITownBuildingsService& buildings,
                                 heroes::ICharacterManager& characters, player::IWorkerService& workers,
                                 player::IPlayerManager& player, ITownDefenceMetaManager& metaManager,
                                 Battlefield field)
    : _template(library.template_()),
      _dispatcher(dispatcher),
      _metaManager(metaManager),
      _drawSystem(field.corpses),
      _towerManager(buildings, dispatcher, _template, field.towers,
                    ByDifficulty(metaManager, _template.difficulty_settings.tower_supply_limit_coef)),
      _hordeManager(dispatcher, _template,
                    {dispatcher, random, _template, PresetOf(metaManager).waves,
                     ByDifficulty(metaManager, _template.difficulty_settings.horde_hp_coef), field.spawns},
                    field.hordeParent, *this, field.corpses),
      _heroManager(_template, dispatcher, buildings, characters, workers, player) {
  _heroManager.onHeroListChanged.Add(this, &TownDefenceGame::OnHeroListChanged);
  SiegeStats().Initialize(*metaManager.metaData());
}

TownDefenceGame::~TownDefenceGame() {
  // Done in the destructor's body, while the state and the managers still exist, because the
  // members are destroyed after it.
  for (const auto& horde : _state.hordes) horde->Destroy();
}

void TownDefenceGame::Prepare() {
  const TownDefencePresetData& preset = PresetOf(_metaManager);
  _towerManager.Prepare(_state);
  _state.supplies = float(_metaManager.metaData()->supply);
  _state.maxSupplies = float(_metaManager.metaData()->cap_supply);
  _state.defenceTimeLeft = _state.startDuration = _template.defence_time;
  _state.spawnWarningTime = _template.wave_warning_time;
  // Has to be set before _heroManager.Prepare, which sorts the reserve by the current time.
  _state.currentTime = TheClock().time();
  _state.preparePhaseDuration = float(_template.defence_start_time);
  _state.prepareEndTime = _state.currentTime + _template.defence_start_time;
  _state.autoStartBattle = preset.autostart;
  _heroManager.Prepare(_state);
  // The command carries a pointer to the live state, not a copy, so the supplies, the times and
  // the reserve are filled in before it is sent.
  _dispatcher.DispatchCommand(TowerDefencePrepareCommand{.gameState = &_state});
  _hordeManager.Prepare();
  SiegeStats().SendLoadBattle(_state);
  CustomLog::LogWarning("Prepare defence started with preset: " + preset.name);
}

void TownDefenceGame::Start() {
  // UpdateGameLoop also calls Start after an autostarted battle has ended, since its time
  // condition stays true. Without this check the battle would begin again.
  if (_state.state != State::Prepare) return;
  // Counts from the real start, not from the planned end of the preparation: a start at 100 with a
  // defence_time of 180 ends at 280.
  _state.gameEndTime = TheClock().time() + _template.defence_time;
  _state.state = State::InProgress;
  _dispatcher.DispatchCommand(TowerDefenceStartCommand());
  TownDefenceSoundManager::PlaySound("siege_start");
  SiegeStats().SendLaunchBattle(_state);
}

void TownDefenceGame::UpdateGameLoop() {
  _state.currentTime = TheClock().time();
  _state.deltaTime = TheClock().deltaTime();
  if (_state.state == State::InProgress)
    Tick();
  else if (_state.autoStartBattle && _state.currentTime > _state.prepareEndTime)
    Start();
  _drawSystem.Draw(_state.hordes, _state.deltaTime);
}

void TownDefenceGame::Tick() {
  _state.defenceTimeLeft = float(_state.gameEndTime - _state.currentTime);
  _hordeManager.Update(_state);
  _towerManager.Update(_state);
  _heroManager.Update();
  _state.state = CheckEndConditions();
  if (_state.state == State::GameEnded) EndGame();
}

// The player wins if a tower still stands when no horde is left or the time is over.
State TownDefenceGame::CheckEndConditions() {
  // Checked first, so if the last tower falls in the tick in which the time runs out, the player
  // loses. playerWin then keeps the false that the ticks before gave it.
  if (!_towerManager.HasAliveTowers(_state)) return State::GameEnded;
  _state.playerWin = _hordeManager.AllHordesEnded(_state) || _state.defenceTimeLeft <= 0;
  return _state.playerWin ? State::GameEnded : State::InProgress;
}

void TownDefenceGame::EndGame() {
  _dispatcher.DispatchCommand(TowerDefenceEndedCommand{.playerIsVictorious = _state.playerWin});
  // Tick doesn't run again after this, so the agents have to be halted here.
  for (const auto& horde : _state.hordes) horde->navAgent->Stop();
  FinishBattleState result;
  auto count = [&](const SiegeCharacter& survivor) {
    result.aliveHeroes += survivor.characterType == TownDefenderCharacterType::hero;
    result.aliveChampions += survivor.characterType == TownDefenderCharacterType::champion;
  };
  // Two heroes in a standing tower and a champion in the reserve give 2 aliveHeroes and 1
  // aliveChampions. Whoever is still in a fallen tower isn't counted.
  for (const auto& tower : _state.towers) {
    result.towersState.Set(tower->ident, tower->stands() ? 1 : 0);
    if (tower->stands())
      for (const DefenderPtr& defender : tower->defenders()) count(*defender);
  }
  for (const auto& hero : _state.heroes) count(*hero);
  _metaManager.FinishTownBattle(result);
  SiegeStats().SendFinishBattle(_state);
}

// ---- the player's actions

void TownDefenceGame::AddHero(std::shared_ptr<TowerHero> hero, TownDefenceTower& tower) {
  // The reserve drops its pointer when the hero moves. The shared_ptr taken by value keeps him
  // alive for the statistics.
  if (_heroManager.AddHero(*hero, tower)) SiegeStats().SendAddHeroToTower(*hero, _state, tower);
}

void TownDefenceGame::ExtractHero(uint32_t heroId, TownDefenderCharacterType heroType,
                                  TownDefenceTower& tower, bool byPlayer) {
  DefenderPtr hero = _heroManager.ExtractHero(heroId, heroType, tower);
  if (!hero) return;
  if (byPlayer)
    SiegeStats().SendHeroEjectedByPlayer(*hero, _state, tower);
  else
    SiegeStats().SendHeroEjectedByEnemy(*hero, _state, tower);
}

void TownDefenceGame::AddTowerSupplies(TownDefenceTower& tower, int32_t count) {
  // The argument is evaluated first, so the event reads the balance after the supplies were
  // handled. It reports the count that the manager returned, not the one asked for.
  SiegeStats().SendSupplySpend(_towerManager.AddTowerSupplies(_state, tower, count), tower, _state);
}

}  // namespace towndefence
