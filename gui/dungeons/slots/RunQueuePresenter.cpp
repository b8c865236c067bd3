/*
 * Keeps one presenter and one tile for each dungeon run, both found by the run's id. Events of the
 * dungeon manager add, complete and remove them, and a sync clears them all. Within a slot the
 * timer is the state: while it is set, the tile counts down and a tap offers to skip; once it is
 * null, the tile is complete and a tap opens the replay.
 */
#include "gui/dungeons/slots/RunQueuePresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/heroes/DungeonEnums.h"
#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/commands/time/SchedulerConstants.h"
#include "core/commands/time/TimeUtils.h"
#include "core/commands/time/Timer.h"
#include "game/data/RewardType.h"
#include "game/dungeons/IDungeonManager.h"
#include "gui/core/IGUILoader.h"
#include "gui/dungeons/replay/DungeonRunWalkthroughPresenter.h"
#include "gui/dungeons/slots/RunSlotWidget.h"
#include "gui/dungeons/slots/SkipRunWindow.h"

namespace dungeons_gui {

namespace {

// Only the first check counts: reagents of later checks aren't used, even if the first has none.
std::string MainDrop(const RKDungeonRun& run) {
  return run.checks.empty() || run.checks.front().reagents.empty() ? ""
                                                                   : run.checks.front().reagents.front().item;
}

}  // namespace

RunSlotPresenter::RunSlotPresenter(RunPtr run, std::shared_ptr<Timer> timer, Ref<RunSlotWidget> widget)
    : _run(std::move(run)), _timer(std::move(timer)), _widget(std::move(widget)) {
  // This must come before OnReady, because SetItem sets the normal colours and would overwrite
  // those of a completed tile.
  _widget->SetItem(MainDrop(*_run), RewardType::reagent);
  _widget->runId = std::to_string(_run->ident);
  _widget->onClick.Add(this, &RunSlotPresenter::OnClick);
  // Progress is also shown once right away below, so that the tile doesn't wait for the timer's
  // first callback.
  if (_timer) _timer->onProgressCallback.Add(this, &RunSlotPresenter::OnProgress);
  if (_timer)
    OnProgress(0);
  else
    OnReady();
}

// The remaining time is rounded up to whole seconds, as in SkipRunWindow.
void RunSlotPresenter::OnProgress(float) {
  // OnReady drops the timer, so a late callback must not put the countdown back on a completed
  // tile.
  if (!_timer || !_widget) return;
  const double left = _timer->duration(), whole = _run->duration;
  // With 150 of 600 seconds left, the tile is 1 - 150 / 600 = 0.75 full. The clamp keeps the added
  // second from showing more than the whole duration at the start.
  _widget->SetTimerText(whole > 0 ? float(1 - left / whole) : 1, float(whole), _timer->ExpiredTime,
                        _timer->StartedTime,
                        TimeUtils::ToTimeString(std::clamp(left + 1, 0.0, whole), false));
}

void RunSlotPresenter::OnReady() {
  _timer = nullptr;
  if (_widget) _widget->SetCompletedState(_run->endTime());
}

void RunSlotPresenter::OnClick() {
  if (!_timer) return NewPresenter<DungeonRunWalkthroughPresenter>()->ShowDungeonRun(_run->ident);
  NewPresenter<SkipRunWindowPresenter>()->ShowWindow(_run->ident);
}

void RunQueuePresenter::Init(const Ref<SceneObject>& queueAnchor) {
  _queueWidget = _loader.LoadWidget<RunQueueWidget>(queueAnchor);
  LiveWith(_queueWidget);
  _dungeons.onRunStarted.AddListener(this, &RunQueuePresenter::Show);
  _dungeons.onRunReadyToClaim.AddListener(this, &RunQueuePresenter::OnRunReady);
  _dungeons.onRunFinished.AddListener(this, &RunQueuePresenter::OnRunFinished);
  _dispatcher.onPreSync.Add(this, &RunQueuePresenter::Clear);
  // Runs that started earlier raise no event now, so they are shown here.
  for (const Run& run : _dungeons.runs()) Show(run);
}

// Removes all tiles, because the player's whole state has arrived: onRunStarted is next raised for each run.
void RunQueuePresenter::Clear() {
  for (const auto& [runId, slot] : std::exchange(_presenters, {}))
    if (_queueWidget) _queueWidget->RemoveRun(runId, true);
}

void RunQueuePresenter::Show(const Run& run) {
  if (!_queueWidget) return;
  const bool isReady = run->IsReady(_time.GetTime()) || run->status == DungeonRunStatus::finished;
  // try_emplace does nothing for an id that is already present, so the old presenter must go
  // first. The new one then takes over the same tile. It is built in place because it registers
  // its own address with the timer and the tile.
  _presenters.erase(run->ident);
  _presenters.try_emplace(
      run->ident, run,
      isReady ? nullptr : _scheduler.GetTimer(SchedulerConstants::GetRunTimerName(run->ident)),
      _queueWidget->GetOrCreateRun(run->ident));
}

void RunQueuePresenter::OnRunReady(const Run& run) {
  if (auto slot = _presenters.find(run->ident); slot != _presenters.end()) slot->second.OnReady();
}

void RunQueuePresenter::OnRunFinished(const Run& run) {
  _presenters.erase(run->ident);
  if (_queueWidget) _queueWidget->RemoveRun(run->ident, false);
}

}  // namespace dungeons_gui
