/*
 * Brings the team from one encounter to the next. An encounter comes from the segment system, is
 * spawned, prepared, fought in the battle system and finally counted, and then the next one
 * replaces it. A hidden run measures the way by a timer, a visible one by the distance to a view
 * on the road, and OnVisualModeChanged converts between the two. If the road changes, a spawned
 * encounter is set aside and used again before a new one is fetched.
 */
#include "game/rungame/simulation/RunGameEncounterSystem.h"

#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameManager.h"
#include "game/rungame/RunnerStatFlow.h"
#include "game/rungame/road/RoadViews.h"
#include "game/rungame/simulation/RunGameSystems.h"
#include "game/rungame/units/RunGameUnitEntity.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

void RunGameEncounterSystem::Create(RunGameState&, RunGameCoreSystems& systems,
                                    RunGameVisualSystems& visualSystems,
                                    const RunGameSettingsTemplate& template_) {
  _segmentSystem = &systems.segmentSystem;
  _battleSystem = &systems.battleSystem;
  _tileSystem = &visualSystems.tileSystem;
  _battleVisualizeSystem = &visualSystems.battleVisualizeSystem;
  _battleStartDistance = template_.settings.client.battle_start_distance;
  _battlePrepareDistance = template_.settings.client.battle_prepare_distance;
  _segmentSystem->onBiomChanged.Add(this, &RunGameEncounterSystem::ResetBiom);
}

void RunGameEncounterSystem::Update(RunGameState& state) {
  // This also brings back an encounter that ResetBiom has set aside. If there is none to be had,
  // the next update asks again.
  if (!state.encounter) SetNextEncounter(state, true);
  if (state.encounter) {
    if (state.isVisible())
      UpdateVisualised(state);
    else
      UpdateLogicOnly(state);
  }
}

void RunGameEncounterSystem::SetNextEncounter(RunGameState& state, bool shiftTiles) {
  // A saved encounter goes first, or a change of biom would skip it. The exchange empties
  // `_savedEncounter`, so it is used once.
  state.encounter =
      _savedEncounter ? std::exchange(_savedEncounter, nullptr) : _segmentSystem->GetNextEncounter(state);
  if (!state.encounter) return;
  state.encounter->state = EncounterState::Spawned;
  if (state.isVisible())
    SpawnEncounterView(state, state.encounter->timer,
                       shiftTiles ? _battlePrepareDistance : MIN_SPAWN_VISUAL_DISTANCE, shiftTiles);
}

void RunGameEncounterSystem::PrepareBattle(RunGameState& state) {
  _battleSystem->PrepareBattle(state);
  // Must come second, because it judges the battle with the buff that PrepareBattle has just set.
  if (state.fastTravelMode) _battleSystem->TryPerformFastBattle(state);
}

// Reads the result that the last battle left in the state, so it has to run before the next battle
// resets it.
void RunGameEncounterSystem::CountEncounter(RunGameState& state) {
  if (state.battleResult == BattleResult::Defeat)
    _segmentSystem->ResetSegmentProgress();
  else
    _segmentSystem->FinishEncounter(state);
}

// The encounter's view disappears with the old road. If needed, SetNextEncounter gives it a new place.
void RunGameEncounterSystem::ResetBiom(RunGameState& state) {
  if (!state.encounter) return;
  state.encounter->view = {};
  // Later states stay current, because their battle is already prepared or under way. A prepared
  // encounter gets a new view from UpdateVisualised.
  if (state.encounter->state == EncounterState::Spawned)
    _savedEncounter = std::exchange(state.encounter, nullptr);
}

// ---- while the run is hidden

void RunGameEncounterSystem::UpdateLogicOnly(RunGameState& state) {
  RunGameEncounterEntity& encounter = *state.encounter;
  if (encounter.isApproached()) {
    // The countdown is scaled by the acceleration. With timer 2, steps of 0.5 and acceleration 1,
    // four updates reach 0, and the fifth goes below it and prepares the battle.
    encounter.timer -= state.deltaTime * state.currentAcceleration;
    if (encounter.timer >= 0) return;
    PrepareBattle(state);
    if (state.fastBattleMode) return _battleSystem->EndBattle(state);
    _battleSystem->StartBattle(state);
    _battleSystem->SetAllToBattleFormations(state);
  } else if (encounter.state >= EncounterState::EndBattle) {
    // The battle system runs the fight itself, and this branch is reached once that has ended. The
    // result is counted before SetNextEncounter replaces the encounter.
    CountEncounter(state);
    SetNextEncounter(state, false);
    state.fastBattleMode = false;
    // StartBattle has set this to 0, which would stop the timer of the next encounter.
    state.currentAcceleration = state.targetAcceleration;
  }
}

// ---- while the run is visible

void RunGameEncounterSystem::UpdateVisualised(RunGameState& state) {
  // Keeps the encounter alive for the whole call, because EndEncounter may replace
  // `state.encounter`.
  const std::shared_ptr<RunGameEncounterEntity> encounter = state.encounter;
  if (!encounter->view && encounter->state <= EncounterState::Prepare) {
    // The encounter has no place on the road yet: SpawnEncounterView looks for one again.
    encounter->timer -= state.deltaTime * state.currentAcceleration;
    SpawnEncounterView(state, encounter->timer, _battlePrepareDistance, false);
  }
  // Without a view this is the largest float, so the encounter can't pass the distance checks
  // below and waits for a place.
  const float distance = GetDistanceToEncounterView(state);
  if (encounter->view) ReportDistance(state);

  switch (encounter->state) {
    case EncounterState::Spawned:
      // Fast travel would end at the boss, so it doesn't start if he is next.
      if (state.fastTravelForced && !encounter->isBoss)
        LazyInjection<IRunGameManager>()->ActivateFastTravelByUser();
      if (distance >= _battlePrepareDistance || !_facade->hasActiveRun()) return;
      PrepareBattle(state);
      return _battleVisualizeSystem->PrepareBattle(false);
    case EncounterState::Prepare:
      if (distance >= _battleStartDistance || !_facade->hasActiveRun()) return;
      return state.fastBattleMode ? _battleVisualizeSystem->StartFastBattlePreview()
                                  : _battleVisualizeSystem->StartBattlePreview(false);
    case EncounterState::WaitForPreview:
      if (_battleVisualizeSystem->wait()) return;
      RunnerStats().StartBattle();
      if (!state.fastBattleMode) return _battleSystem->StartBattle(state);
      // Nobody has fought in a fast battle. The hit points are set to 0 so that EndBattle finds
      // the enemies dead and lists them as killed.
      for (const UnitPtr& enemy : state.enemies) enemy->hp = 0;
      return _battleSystem->EndBattle(state);
    case EncounterState::EndBattle:
      return state.fastBattleMode ? EndEncounter(state) : _battleVisualizeSystem->WaitForEndBattle();
    case EncounterState::WaitForEndBattle:
      return EndEncounter(state);
    case EncounterState::NotStarted:
    case EncounterState::Battle:
      return;
  }
}

void RunGameEncounterSystem::EndEncounter(RunGameState& state) {
  state.fastBattleMode = false;
  // Until the visuals are done, nothing is counted. After that the encounter is counted and
  // replaced in the same call, so it can't be counted twice.
  if (_battleVisualizeSystem->waitForEndBattle()) return;
  CountEncounter(state);
  if (state.isVisible()) _battleVisualizeSystem->EndBattle();
  SetNextEncounter(state, false);
}

// The encounter should be `supposedTimeDelta` seconds ahead of the car, but at least `minStartDistance`. It
// gets the first place for enemies that isn't nearer. `shiftTiles` moves the road so that this place is
// exactly at the wanted distance.
void RunGameEncounterSystem::SpawnEncounterView(RunGameState& state, float supposedTimeDelta,
                                                float minStartDistance, bool shiftTiles) {
  RunGameEncounterEntity& encounter = *state.encounter;
  // With speed 5, 4 seconds and a minimum of 12, the wanted distance is 20. If the closest place
  // is at 26, the tiles are shifted by 6. Without `shiftTiles`, the encounter stays at 26.
  const float wanted = std::max(minStartDistance, state.baseSpeed * supposedTimeDelta);
  const auto [anchor, distance] = _tileSystem->GetClosestEncounterPositionToDistance(wanted);
  if (anchor && shiftTiles && distance > wanted) _tileSystem->ShiftTiles(distance - wanted);
  if (anchor) encounter.view = _tileSystem->PlaceEncounter(*anchor);
  if (!encounter.view) {
    // Logs once per encounter, although the search may be repeated on each update.
    if (std::exchange(_homelessEncounter, encounter.uid) != encounter.uid)
      CustomLog::LogError(Format("Can't get closest encounter transform for distance: {0}", wanted));
    return;
  }
  // Measured after the shift, this is the way that is left until the battle is prepared.
  // ReportDistance takes it as the whole.
  encounter.maxDistance = GetDistanceToEncounterView(state) - _battlePrepareDistance;
  ReportDistance(state);
}

float RunGameEncounterSystem::GetDistanceToEncounterView(const RunGameState& state) {
  const Ref<RunGameEncounterView>& view = state.encounter->view;
  return view ? view->transform().position().z - state.root->position().z : std::numeric_limits<float>::max();
}

void RunGameEncounterSystem::ReportDistance(RunGameState& state) {
  RunGameEncounterEntity& encounter = *state.encounter;
  encounter.currentDistance = GetDistanceToEncounterView(state) - _battlePrepareDistance;
  const float whole = encounter.maxDistance;
  // Progress goes from 0 at the spawn to 1 at the preparation distance: with a whole of 8 and 2
  // left, it is 0.75. If the encounter was placed almost at that distance, it is 1 at once, which
  // avoids a division by zero.
  _segmentSystem->SendUpdateRunProgressState(whole > 0.01f ? (whole - encounter.currentDistance) / whole : 1);
}

// ---- showing and hiding the run

void RunGameEncounterSystem::OnVisualModeChanged(RunGameState& state) {
  const std::shared_ptr<RunGameEncounterEntity> encounter = state.encounter;
  if (!encounter) return;
  if (!state.isVisible()) {
    if (encounter->isApproached()) {
      if (const float distance = GetDistanceToEncounterView(state); encounter->view && distance > 0)
        encounter->timer = distance / state.baseSpeed;
      encounter->state = EncounterState::Spawned;  // a battle that was prepared will be prepared again
    } else if (encounter->state == EncounterState::WaitForEndBattle) {
      encounter->state = EncounterState::EndBattle;
    }
    encounter->view = {};
  } else if (encounter->isApproached()) {
    state.currentAcceleration = state.targetAcceleration;
    SpawnEncounterView(state, encounter->timer, _battlePrepareDistance, true);
  } else if (state.isFighting()) {
    // The fight is already going on, so with a time of 0 the view is wanted at the battle distance
    // itself.
    SpawnEncounterView(state, 0, _battleStartDistance, true);
    _battleVisualizeSystem->PrepareBattle(true);
    _battleVisualizeSystem->StartBattlePreview(true);
    _battleSystem->StartBattle(state);
  }
}

// ---- the boss

void RunGameEncounterSystem::ReplaceNextEncounterWithBoss(RunGameState& state) {
  if (!state.isVisible()) return CustomLog::LogError("We can activate boss only in manual mode");
  // An encounter that the team has already reached can't become the boss. The boss comes after it.
  if (state.encounter && state.encounter->state > EncounterState::Spawned) {
    // The wish is kept in the state for a later encounter. Because of the exchange, a repeated
    // request isn't logged again.
    if (!std::exchange(state.bossForced, true) && !ReadyToInstantBoss(state))
      CustomLog::LogWarning("We cant spawn boss when battle already starting, so the next battle be boss");
    return;
  }
  std::shared_ptr<RunGameEncounterEntity> boss = _segmentSystem->GetBossEncounter();
  if (!boss) return;
  if (state.encounter) {
    // Only the battle data changes, so the encounter keeps its view and its place on the road. Its
    // units don't exist yet: PrepareBattle will create them from the boss's data.
    state.encounter->isBoss = true;
    state.encounter->battleInfo = boss->battleInfo;
  } else {
    state.encounter = std::move(boss);
    state.encounter->state = EncounterState::Spawned;
    SpawnEncounterView(state, 1, MIN_SPAWN_VISUAL_DISTANCE, false);
  }
}

}  // namespace rungame
