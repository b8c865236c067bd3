/*
 * Turns the server's restart notice into a scheduler timer, which then drives the messages to the
 * player. OnStartPrepareToReboot replaces an earlier timer and resets the progress through the
 * warnings. UpdateTimer runs at each progress of the timer and again at its end. It goes through
 * WarningTimes first, at most one warning per call, and turns to the countdown only when none is
 * left.
 */
#include "core/commands/session/PrepareRebootManager.h"

#include <algorithm>
#include <array>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/session/SessionCommands.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/TimeUtils.h"
#include "core/scenes/ISceneController.h"
#include "gui/core/GUITriggers.h"

namespace commands {
namespace {

constexpr const char* RebootTimerName = "TimeToReboot";
// Must stay in descending order, because _nextWarning walks through it from the front.
constexpr std::array WarningTimes{300, 180, 60};  // seconds before the restart
constexpr int CountdownTime = 30;

}  // namespace

void PrepareRebootManager::BindHandlers(Handlers& on) { on(&PrepareRebootManager::OnStartPrepareToReboot); }

void PrepareRebootManager::OnStartPrepareToReboot(const RKPrepareRebootCommand& command) {
  // Without this, Register would return the timer that is already running, with its old end.
  _scheduler.ForceKillTimer(RebootTimerName);  // a new notice replaces the old one
  _timer = _scheduler.Register(RebootTimerName, command.reboot_at - _serverTime.GetTime(),
                               {this, [this](const std::string&) { UpdateTimer(); }});
  _eachSecond = _timer->onProgressCallback.Add([this](float) { UpdateTimer(); });
  // Skips the warnings whose time has already come: with 200 seconds left, only 300 counts, so the
  // first warning is the one for 180. With 20 seconds left, all three are skipped.
  _nextWarning = std::ranges::count_if(WarningTimes, [this](int time) { return time >= _timer->duration(); });
  _isCountdownShown = false;
}

void PrepareRebootManager::UpdateTimer() {
  const double left = _timer->duration();
  if (_nextWarning < WarningTimes.size()) {
    if (WarningTimes[_nextWarning] < left) return;
    std::string time = TimeUtils::ToTimeString(WarningTimes[_nextWarning++], true);
    _dispatcher.DispatchCommand(
        gui::ShowWarningTrigger{.code = NameOf(gui::WarningCode::prepare_reboot),
                                .customColor = "E2CBC4",
                                .localizedInjection = "\n<color=#FF6332>" + time + "</color>."});
  } else if (!_isCountdownShown && left <= CountdownTime &&
             _scenes.ActiveScene() != SceneType::dungeonScene) {
    // Set only here, so a countdown held back by a dungeon appears at the first update after the
    // player has left it, with the seconds that then remain.
    _isCountdownShown = true;
    _dispatcher.DispatchCommand(gui::RebootPreparingTrigger{.timeToReboot = left});
  }
}

}  // namespace commands
