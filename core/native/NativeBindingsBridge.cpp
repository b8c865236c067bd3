/*
 * Guards the calls to the device's permission functions, so that an exception is logged and
 * replaced by a fallback answer. NativeBindingsBridge passes its calls to the
 * NativeBindingsAndroidBridge that it holds, on desktops too, where the default NativeBindings
 * supplies the answers.
 */
#include "core/native/NativeBindingsBridge.h"

#include "libs/logging/CustomLog.h"

namespace core {

namespace {

// `Answer` is deduced from `otherwise` alone, and the result of `call` is converted to it.
template <class Answer, class Call>
Answer Ask(Call call, Answer otherwise) {
  try {
    return call();
  } catch (...) {
    CustomLog::LogException(ErrorPtr::Current());
    return otherwise;
  }
}

}  // namespace

NativeNotificationPermissionState NativeBindingsAndroidBridge::HasNotificationsPermission() {
  using State = NativeNotificationPermissionState;
  CustomLog::Log("Run HasNotificationsPermission Android");
  // Three results: true becomes Granted, false becomes NotGranted, and an exception becomes
  // Unknown, so a caller can tell a refusal from a failed query.
  return Ask([this] { return _bindings->HasNotificationsPermission() ? State::Granted : State::NotGranted; },
             State::Unknown);
}

bool NativeBindingsAndroidBridge::CanScheduleExactAlarms() {
  CustomLog::Log("Run CanScheduleExactAlarms");
  // Here a failure looks the same as a refusal; just the log shows the difference.
  return Ask([this] { return _bindings->CanScheduleExactAlarms(); }, false);
}

void NativeBindingsAndroidBridge::OpenAppSystemSettings() {
  CustomLog::Log("Run OpenAppSystemSettings");
  // Ask needs a value to return, so the function gives a dummy `true`, and the result is dropped.
  // The caller doesn't learn of a failure.
  Ask(
      [this] {
        _bindings->OpenAppSystemSettings();
        return true;
      },
      false);
}

void NativeBindingsAndroidBridge::OpenNotificationsExactAlarmsPermissionSettings() {
  CustomLog::Log("Run OpenNotificationsExactAlarmsPermissionSettings");
  Ask(
      [this] {
        _bindings->OpenNotificationsExactAlarmsPermissionSettings();
        return true;
      },
      false);
}

NativeNotificationPermissionState NativeBindingsBridge::HasNotificationsPermission() {
  CustomLog::Log("Run HasNotificationsPermission");
  return _platformSpecificBridge.HasNotificationsPermission();
}

void NativeBindingsBridge::OpenAppSystemSettings() { _platformSpecificBridge.OpenAppSystemSettings(); }

}  // namespace core
