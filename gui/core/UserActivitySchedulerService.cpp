/*
 * Holds back requests until a window or popup whose mode has SafeTimeWindow has stayed on top long
 * enough. A change of windows recomputes `_isActive` and restarts the countdown, session ticks run
 * it down, and a later tick makes the waiting request with the lowest sender value ready. A handle
 * leaves `_scheduled` before its callback runs, so the callback may schedule or cancel again
 * without disturbing the map.
 */
#include "gui/core/UserActivitySchedulerService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/loop/IHomeThreadHelper.h"
#include "gui/core/IGUIManager.h"
#include "libs/base/Clock.h"

namespace gui {

UserActivitySchedulerService::UserActivitySchedulerService(IRKCommandDispatcher& dispatcher,
                                                           IHomeThreadHelper& homeThread,
                                                           IGUIManager& guiManager)
    : _guiManager(guiManager) {
  guiManager.onDialogChanged.Add(this, &UserActivitySchedulerService::OnDialogChanged);
  homeThread.OnSessionTick.Add(this, &UserActivitySchedulerService::OnSessionTick);
  dispatcher.onPreConnect.Add(this, &UserActivitySchedulerService::OnPreConnect);
  // A window may be on top already, and no event would report it.
  OnDialogChanged();
}

std::shared_ptr<UserActivitySchedulerHandle> UserActivitySchedulerService::TryScheduleForSafeTime(
    UserActivitySchedulerSenderType senderId) {
  auto handle = std::make_shared<UserActivitySchedulerHandle>(senderId);
  // emplace keeps the request that is already waiting. The caller gets a cancelled handle, whose
  // OnCancel calls the action at once.
  if (!_scheduled.emplace(senderId, handle).second) handle->SetCancel();
  return handle;
}

void UserActivitySchedulerService::Cancel(UserActivitySchedulerSenderType senderType) {
  if (auto cancelled = _scheduled.extract(senderType)) cancelled.mapped()->SetCancel();
}

void UserActivitySchedulerService::OnDialogChanged() {
  Ref<IGUIDialog> top = _guiManager.currentMessage();
  if (!top) top = _guiManager.currentWindow();
  _isActive = top && HasFlag(top->uiMode(), UIMode::SafeTimeWindow);
  _safeTimer = SAFE_TIMER;
}

void UserActivitySchedulerService::OnSessionTick() {
  if (!_isActive) return;
  // With ticks of 0.25 s, four ticks bring the timer from 1 to 0, and the fifth opens the popup.
  if (_safeTimer > 0) {
    _safeTimer -= TheClock().unscaledDeltaTime();
  } else if (!_scheduled.empty()) {
    // Set before SetReady, whose callback may open a window and so run OnDialogChanged. It stays
    // false until the windows change, so the other requests don't open on the next ticks.
    _isActive = false;
    _scheduled.extract(_scheduled.begin()).mapped()->SetReady();
  }
}

void UserActivitySchedulerService::OnPreConnect() {
  _safeTimer = 0;
  // The map is emptied first, so a request made by one of the callbacks isn't cancelled by this
  // loop.
  for (const auto& [sender, handle] : std::exchange(_scheduled, {}))
    CatchAndLog("the end of a request for a calm moment", [&] { handle->SetCancel(); });
}

}  // namespace gui
