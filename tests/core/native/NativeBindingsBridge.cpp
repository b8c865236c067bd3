/*
 * Gives the bridge device functions that throw, and checks that no error gets out: the permission
 * becomes Unknown, the question about alarms is answered with false, and opening the settings
 * simply returns.
 */
#include "core/native/NativeBindingsBridge.h"

#include <doctest/doctest.h>

#include "libs/base/Errors.h"

using namespace core;

TEST_CASE("if the device's functions fail, the game gets safe answers") {
  struct Broken : NativeBindings {
    bool HasNotificationsPermission() override { throw NotSupportedError("no"); }
    bool CanScheduleExactAlarms() override { throw NotSupportedError("no"); }
    void OpenAppSystemSettings() override { throw NotSupportedError("no"); }
  };
  NativeBindingsBridge bridge(std::make_unique<Broken>());
  CHECK(bridge.HasNotificationsPermission() == NativeNotificationPermissionState::Unknown);
  CHECK_FALSE(bridge.Android()->CanScheduleExactAlarms());
  CHECK_NOTHROW(bridge.OpenAppSystemSettings());
}
