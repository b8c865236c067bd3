#pragma once

#include "libs/base/Enums.h"

namespace core {

ENUM(NativeNotificationPermissionState, int32_t, Granted = 0, NotGranted, Unknown)

class NativeBindingsAndroidBridge;

// What the device's own settings allow the game, and the way to them.
class INativeBindingsBridge {
 public:
  virtual ~INativeBindingsBridge() = default;
  virtual NativeNotificationPermissionState HasNotificationsPermission() = 0;
  virtual void OpenAppSystemSettings() = 0;
  // The part that only some devices have, or null.
  virtual NativeBindingsAndroidBridge* Android() = 0;
};

}  // namespace core
