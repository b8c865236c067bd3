/*
 * Wraps a scheduler timer as a restartable countdown, and derives from a character's status
 * whether there is anything to count. Start registers the timer, whose progress callback feeds
 * Tick and whose completion calls End. Callers should ask HasTimeLeft or RunStageOf before they
 * start one for a character.
 */
#include "gui/heroes/cells/Countdown.h"

#include <algorithm>

#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/commands/time/TimeUtils.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/Character.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/base/Text.h"

namespace heroes_gui {

void Countdown::Start(double startTime, double endTime) {
  Stop();
  // The object's address in the name keeps countdowns that exist at the same time from sharing a
  // timer.
  _timer = _scheduler->Register(Format("countdown_{0}", reinterpret_cast<uintptr_t>(this)), endTime,
                                startTime, {this, &Countdown::End});
  _timer->onProgressCallback.Add(this, &Countdown::Tick);
}

void Countdown::Start(const Character& character, const Ref<CustomProgressBar>& bar) {
  const CharacterStatus& status = character.status();
  Start(status.stateStartTime, status.stateEndTime, bar);
}

void Countdown::Start(double startTime, double endTime, const Ref<CustomProgressBar>& bar) {
  Start(startTime, endTime);
  // Set the bar after the inner Start, because that calls Stop, which clears it. The SetTimer call
  // then fills the bar without waiting for the first tick.
  _bar = bar;
  _bar->SetTimer(_timer->GetProgress(), _timer->duration(), text());
}

void Countdown::Stop() {
  _bar = nullptr;
  std::shared_ptr<Timer> timer = std::exchange(_timer, nullptr);
  // Kill the timer only if the scheduler still holds this very one under the name. It may already
  // be gone, or the name may belong to another timer.
  if (timer && _scheduler && _scheduler->TryGetTimer(timer->name) == timer)
    _scheduler->ForceKillTimer(timer->name);
}

std::string Countdown::text() const {
  // The value is capped at one second above the full duration, so a 60-second countdown never
  // shows more than 61 seconds.
  const double seconds = _timer ? std::min(_timer->startDuration(), _timer->duration() + 1) : 0;
  return seconds > 0 ? TimeUtils::ToTimeString(seconds, false) : "";
}

void Countdown::Tick(float progress) {
  if (_bar) _bar->SetTimer(progress, _timer->duration(), text());
  // Completion is reported through onEnd, not as one more tick.
  if (!_timer->completed()) onTick.Raise();
}

void Countdown::End(const std::string&) {
  // Stop before raising, so a handler can start this countdown again without the new timer being
  // killed here.
  Stop();
  onEnd.Raise();
}

Color CountdownColor(const Character& character) {
  const TextColors& colors = GUIConstants::settings().text_colors;
  return IsRestingInjured(character) ? colors.injureTextColor : colors.timerTextColor;
}

bool IsRestingInjured(const Character& character) {
  return character.status().state == CharacterState::Resting && character.markers().injured;
}

bool HasTimeLeft(const Character& character) {
  // The end second still counts as time left, while RunStageOf already calls a run over then. With
  // an end time of 100, at time 100 a rest has time left but a run is `over`.
  return RunStageOf(character) != RunStage::sentOut &&
         character.stateEndTime() >= LazyInjection<IServerTimeModel>()->GetTime();
}

RunStage RunStageOf(const Character& character) {
  const CharacterStatus& status = character.status();
  if (status.state != CharacterState::InDungeon) return RunStage::none;
  if (status.runId == 0) return RunStage::sentOut;
  auto run = LazyInjection<dungeons::IDungeonManager>()->GetStartedRun(status.runId);
  // A run the manager doesn't know counts as over, just like a finished one or one whose time is
  // up.
  const bool isGoingOn = run && run->status != DungeonRunStatus::finished &&
                         status.stateEndTime > LazyInjection<IServerTimeModel>()->GetTime();
  return isGoingOn ? RunStage::underWay : RunStage::over;
}

}  // namespace heroes_gui
