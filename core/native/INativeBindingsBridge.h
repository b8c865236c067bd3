#pragma once

#include "libs/base/Enums.h"

namespace core {

ENUM(NativeNotificationPermissionState, int32_t, Granted = 0, NotGranted, Unknown)

class NativeBindingsAndroidBridge;

// Which permissions the device's settings give the game, and a way to open these settings.
class INativeBindingsBridge {
 public:
  virtual ~INativeBindingsBridge() = default;
  virtual NativeNotificationPermissionState HasNotificationsPermission() = 0;
  virtual void OpenAppSystemSettings() = 0;
  // Android's permissions; may be null on other devices.
  virtual NativeBindingsAndroidBridge* Android() = 0;
};

}  // namespace core
