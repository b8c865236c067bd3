#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "core/native/INativeBindingsBridge.h"

namespace core {

// Whether the device allows the game to send notifications.
class IPushPermissionStatusService {
 public:
  virtual ~IPushPermissionStatusService() = default;
  virtual NativeNotificationPermissionState status() const = 0;
  // Raised when the player returns after changing the permission in the device's settings.
  TavrekEventWrapper<NativeNotificationPermissionState> onStatusChanged;
};

}  // namespace core
