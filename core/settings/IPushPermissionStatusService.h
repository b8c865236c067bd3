#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "core/native/INativeBindingsBridge.h"

namespace core {

// Whether the game may send notifications to the device.
class IPushPermissionStatusService {
 public:
  virtual ~IPushPermissionStatusService() = default;
  virtual NativeNotificationPermissionState status() const = 0;
  // The player has changed it in the device's settings, and is back.
  TavrekEventWrapper<NativeNotificationPermissionState> onStatusChanged;
};

}  // namespace core
