/*
 * Hands out the encounters of the current segment and moves the segment's counters on as battles
 * end. GetNextEncounter picks a regular encounter or the boss, and FinishEncounter or
 * ResetSegmentProgress records how it went. Each change of progress is announced: a visible run
 * updates its progress display, while a hidden one can raise the badge for an available boss. The
 * segment itself belongs to the facade, whose change event leads to UpdateSegment and, if needed,
 * to a change of biome.
 */
#include "game/rungame/simulation/RunGameSegmentSystem.h"

#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/session/IGlobalParametersService.h"
#include "game/player/IFeatureManager.h"
#include "game/rungame/Announce.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameMetaManager.h"
#include "game/rungame/RunGameHelpers.h"
#include "libs/logging/CustomLog.h"

namespace rungame {

namespace {

void ShowBossBadge(bool shown) {
  const std::string badge = NotificationHelper::RUN_GAME_BOSS_AVAILABLE;
  if (shown)
    Announce(NewNotificationCommand{.pattern = badge});
  else
    Announce(DisposeNotificationCommand{.pattern = badge});
}

}  // namespace

void RunGameSegmentSystem::Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
                                  const RunGameSettingsTemplate&) {
  // Kept because the listener UpdateSegment gets no state passed in.
  _runGameState = &state;
  _facade->onCurrentSegmentChanged.AddListener(this, &RunGameSegmentSystem::UpdateSegment);
  if (const Segment* segment = _facade->currentSegment()) {
    // Set directly, so the first biome doesn't count as a change and no transition is announced
    // for it.
    state.biome = segment->biom;
    ReportProgressUpdate();
  }
}

void RunGameSegmentSystem::OnVisualModeChanged(RunGameState& state) {
  if (!state.isVisible()) return;
  // In a visible run, this also marks an available boss as announced, so hiding the run later
  // doesn't raise a badge for a boss that the player has already seen.
  if (_facade->currentSegment()) ReportProgressUpdate();
  ShowBossBadge(false);
}

void RunGameSegmentSystem::Clear(RunGameState&) {
  onBiomChanged.Clear();
  _facade->onCurrentSegmentChanged.RemoveListener(this, &RunGameSegmentSystem::UpdateSegment);
}

void RunGameSegmentSystem::UpdateSegment() {
  const std::string biome = _facade->currentSegment()->biom;
  // The new biome is stored even if CanChaneBiom refuses the transition. Segments that share a
  // biome pass without one.
  if (std::exchange(_runGameState->biome, biome) != biome && RunGameHelpers::CanChaneBiom(biome))
    Announce(RKRunGameChangeBiomVisual{.onChangeReady = [self = Ref(this), biome] {
      // The callback runs later, when the change is ready, and the system may be gone by then.
      if (!self) return;
      self->onBiomChanged.Raise(*self->_runGameState);
      CustomLog::Log("onBiomChanged Invoke " + biome);
    }});
  ReportProgressUpdate();
}

// ---- encounters

RunGameSegmentSystem::EncounterPtr RunGameSegmentSystem::GetNextEncounter(RunGameState& state) {
  const Segment* segment = _facade->currentSegment();
  if (!segment) return nullptr;
  // Reading the flag also clears it, so one request gives one boss. Without a segment, the return
  // above leaves the request in place.
  if (std::exchange(state.bossForced, false)) return GetBossEncounter();
  if (segment->encounters.empty()) return nullptr;
  // The list repeats when the position runs past its end: with 3 encounters, position 4 gives
  // index 4 % 3 = 1. The timer for the first battle applies until an encounter of this segment has
  // been passed.
  return std::make_shared<RunGameEncounterEntity>(RunGameEncounterEntity{
      .uid = _nextEncounterUid++,
      .battleInfo = segment->encounters[segment->current_encounter_pos % segment->encounters.size()],
      .timer =
          segment->encounters_passed > 0 ? segment->time_between_encounters : segment->time_first_battle});
}

RunGameSegmentSystem::EncounterPtr RunGameSegmentSystem::GetBossEncounter() {
  const Segment* segment = _facade->currentSegment();
  if (!segment) return nullptr;
  // The timer stays at its default of 0, so the boss has no waiting time of its own.
  return std::make_shared<RunGameEncounterEntity>(
      RunGameEncounterEntity{.uid = _nextEncounterUid++, .battleInfo = segment->boss, .isBoss = true});
}

void RunGameSegmentSystem::FinishEncounter(RunGameState& state) {
  const bool isVictory = state.battleResult == BattleResult::Victory;
  if (isVictory) {
    Announce(RunnerWinEncounterTrigger());
    _facade->meta().IncrementFinishedEncounters();
  }
  if (state.isBossEncounter()) {
    if (isVictory) {
      Announce(RunnerWinBossTrigger());
      _facade->meta().IncrementFinishedSegments();
      LazyInjection<IGlobalParametersService>()->IncrementRunnerWinBoss();
    }
    // In the next segment, the player hasn't called the boss yet.
    state.encounter->isBoss = state.bossForced = false;
    _facade->SwitchToNextSegment();
    return SendUpdateRunProgressState();
  }
  Segment& segment = *_facade->currentSegment();
  // The position restarts after a defeat, but encounters_passed keeps the best value. With 5
  // passed and the position back at 0, the next win gives position 1 and still 5 passed.
  segment.encounters_passed = std::max(segment.encounters_passed, ++segment.current_encounter_pos);
  SendUpdateRunProgressState();
  ReportProgressUpdate();
}

void RunGameSegmentSystem::ResetSegmentProgress() {
  // Only the position is reset; encounters_passed stays as it is.
  _facade->currentSegment()->current_encounter_pos = 0;
  _runGameState->encounter->isBoss = false;  // so the player can call the boss again
  SendUpdateRunProgressState();
  ReportProgressUpdate();
}

// ---- reporting progress

void RunGameSegmentSystem::SendUpdateRunProgressState(float progress) const {
  // Unlike ReportProgressUpdate, this needs a current segment and doesn't check for one.
  const Segment& segment = *_facade->currentSegment();
  Announce(RKRunGameUpdateRunProgressState{.segmentIndex = _facade->segmentPassed(),
                                           .currentEncounterIndex = int32_t(segment.GetEncounterIndex()),
                                           .progress = progress,
                                           .encounterPerSegment = int32_t(segment.boss_req)});
}

void RunGameSegmentSystem::ReportProgressUpdate() {
  const Segment* segment = _facade->currentSegment();
  if (!segment) return CustomLog::LogError("Current segment is nul, aborting progress update");
  if (!_runGameState->isVisible()) return UpdateBossBadge(*segment);
  // Remembered here too, so that UpdateBossBadge treats this boss as already announced once the
  // run is hidden.
  if (_facade->isBossAvailable()) _lastSegmentBossNotification = segment->id;
  Announce(RKRunGameUpdateStageProgressCommand{.current = segment->current_encounter_pos,
                                               .max = segment->boss_req});
}

// Shows the badge only once for each segment's boss.
void RunGameSegmentSystem::UpdateBossBadge(const Segment& segment) {
  if (!_facade->isBossAvailable()) return ShowBossBadge(false);
  // Progress is reported after each regular battle, so without comparing the ids, the badge would
  // be raised again every time while the boss stays available.
  if (std::exchange(_lastSegmentBossNotification, segment.id) != segment.id)
    ShowBossBadge(LazyInjection<player::IFeatureManager>()->IsFeatureUnlocked(FeatureType::runner_boss));
}

}  // namespace rungame
