/*
 * Switches fast travel on and off and decides when it has run out. SetFastMode changes the mode
 * and, with it, the car's speed, the battles left and the scale of the timers. CommitFastBattleUse
 * counts the battles down and ends the mode through SetFastMode. The results are kept in the
 * shared RunGameState, and each change is announced.
 */
#include "game/rungame/simulation/RunGameFastTravelSystem.h"

#include "game/heroes/Hero.h"
#include "game/rungame/Announce.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "game/rungame/RunnerStatFlow.h"
#include "game/rungame/simulation/RunGameSystems.h"

namespace rungame {

void RunGameFastTravelSystem::Create(RunGameState&, RunGameCoreSystems& systems, RunGameVisualSystems&,
                                     const RunGameSettingsTemplate& template_) {
  _settings = &template_.settings;
  _timerSystem = &systems.timerSystem;
}

void RunGameFastTravelSystem::OnVisualModeChanged(RunGameState& state) {
  if (state.isVisible()) DispatchFastBattleUpdate(state);
}

void RunGameFastTravelSystem::SetFastMode(RunGameState& state, bool enabled) {
  // Repeating a call must not scale the timers again: with a factor of 2, enabling twice would
  // scale them by 4, and disabling once would only bring that back to 2.
  const bool changes = std::exchange(state.fastTravelMode, enabled) != enabled;
  state.targetAcceleration = enabled ? _settings->client.fast_mode_speed / _settings->client.speed : 1;
  if (changes && enabled) {
    state.fastBattlesLeft = _facade->HasActiveFastTravel() ? _facade->GetRemainingFastTravelEncounters()
                                                           : _facade->GetFastTravelEncountersMax();
    _timerSystem->ScaleTimers(_settings->fast_travel_ability_mod);
  } else if (changes) {
    state.fastBattlesLeft = 0;
    _facade->FinishFastTravel();
    _timerSystem->ScaleTimers(1 / _settings->fast_travel_ability_mod);
  }
  DispatchFastBattleUpdate(state);
  // During an engaged encounter, only the target changes, so the car's speed doesn't jump in the
  // middle of a battle.
  if (!state.encounter || !state.encounter->isEngaged()) state.currentAcceleration = state.targetAcceleration;
}

void RunGameFastTravelSystem::CommitFastBattleUse(RunGameState& state) {
  if (!state.fastTravelMode) return;
  if (state.fastBattleMode) --state.fastBattlesLeft;
  // Read before SetFastMode resets the count to 0, or a defeat would be reported as "expired" too.
  const bool expired = state.fastBattlesLeft < 1;
  if (!expired && state.battleResult != BattleResult::Defeat) return DispatchFastBattleUpdate(state);
  SetFastMode(state, false);
  RunnerStats().SpeedUpEnd(expired ? "expired" : "defeat");
}

float RunGameFastTravelSystem::fastTravelBuff() const { return _facade->fastTravelBuff() + 1; }

bool RunGameFastTravelSystem::IsFastBattleVictorious(const RunGameEncounterEntity& encounter, float buff) {
  const std::vector<HeroPtr>& team = LazyInjection<IRunGameCharacterManager>()->pendingTeam();
  const EncounterInfo& enemies = encounter.battleInfo;
  // Without the last check, an encounter with no enemies would need a power of 0 and count as won.
  if (encounter.isBoss || team.empty() || enemies.enemies.empty()) return false;
  float power = 0;
  for (const HeroPtr& hero : team) power += float(RunGameHelpers::GetCharacterPower(*hero)) * buff;
  // For example, 4 enemies of difficulty 100 against 2 heroes need a total power of 4 / 2 * 100 =
  // 200.
  return power >= float(enemies.enemies.size()) / float(team.size()) * float(enemies.difficulty);
}

void RunGameFastTravelSystem::DispatchFastBattleUpdate(const RunGameState& state) {
  Announce(
      RKRunGameSetFastTravelState{.isActive = state.fastTravelMode, .encountersLeft = state.fastBattlesLeft});
}

}  // namespace rungame
