/*
 * Reports whether notifications are allowed, and raises onStatusChanged if this changed while the
 * player was away. Losing the focus stores the current status, and regaining it starts a check
 * that TickTack repeats. The check ends when the status differs or when the frame limit is passed,
 * and both ends clear the stored status.
 */
#include "core/settings/PushPermissionStatusService.h"

#include "core/application/IApplicationStatusService.h"
#include "core/native/NativeBindingsBridge.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

// With an unchanged status the counter reaches 10 and the check still goes on. The eleventh check
// raises it to 11 and stops.
constexpr int MaxFramesToCheck = 10;

}  // namespace

PushPermissionStatusService::PushPermissionStatusService(INativeBindingsBridge& nativeBindings,
                                                         ITickTackManager& ticks,
                                                         IApplicationStatusService& applicationStatus)
    : _nativeBindings(nativeBindings) {
  ticks.Register(this);
  applicationStatus.OnApplicationFocusEvent.Add(this, &PushPermissionStatusService::OnApplicationFocus);
}

NativeNotificationPermissionState PushPermissionStatusService::status() const {
  NativeBindingsAndroidBridge* android = _nativeBindings.Android();
  // On Android the permission for exact alarms is needed as well. On other platforms `android` is
  // null and only the notification permission counts.
  if (!android || android->CanScheduleExactAlarms()) return _nativeBindings.HasNotificationsPermission();
  CustomLog::LogWarning(
      "CanScheduleExactAlarms == false => returning NativeNotificationPermissionState.NotGranted");
  return NativeNotificationPermissionState::NotGranted;
}

void PushPermissionStatusService::OnApplicationFocus(bool hasFocus) {
  if (!hasFocus) {
    _lastStatus = status();
    return;
  }
  _observeChangingPermissionStatus = true;
  // Gives a new return the full number of frames, even if an earlier check is still running.
  _observeFramesCount = 0;
}

void PushPermissionStatusService::TickTack() {
  // The service stays registered for ticks, so this returns at once while no check is running.
  if (!_observeChangingPermissionStatus) return;
  NativeNotificationPermissionState current = status();
  if (!_lastStatus) CustomLog::LogError("last status unexpected");
  if (_observeFramesCount == 0)
    CustomLog::Log(Format("observeChangingPermissionStatus start status - {0}", current));
  CustomLog::Log("observeChangingPermissionStatus in progress");

  // An empty _lastStatus equals no status, so in that case the first check already counts as a
  // change.
  if (_lastStatus == current) {
    if (++_observeFramesCount <= MaxFramesToCheck) return;
    CustomLog::Log(Format("StopObserveChangingPermissionStatus max frames count: {0}/{1} -- status:: {2}",
                          _observeFramesCount, MaxFramesToCheck, current));
    StopObserveChangingPermissionStatus();
    return;
  }
  // Stops first, so that the check is already over when the subscribers run.
  StopObserveChangingPermissionStatus();
  onStatusChanged.Shoot(current);
  CustomLog::Log(Format("onStatusChanged: {0} - frames: {1}", current, _observeFramesCount));
}

void PushPermissionStatusService::StopObserveChangingPermissionStatus() {
  _observeChangingPermissionStatus = false;
  _observeFramesCount = 0;
  _lastStatus.reset();
}

}  // namespace core
