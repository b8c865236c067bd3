#pragma once

#include <optional>

#include "engine/device/services/LocalNotifications.h"
#include "libs/base/Enums.h"

namespace core {
class INativeBindingsBridge;
}
namespace external {
class IMobileNotificationsBridge;
}

namespace ads {

// Schedules notifications only between 08:00 and 22:00 local time, so that none wakes the player.
class DayTimeOnlyMobileNotificationSchedulingDecorator {
 public:
  // Whether a notification for the night is dropped, or moved to 08:00 of the next calendar day.
  MEMBER_ENUM(OperatingMode, int32_t, Stripping = 0, RescheduleOnNextDay)

  DayTimeOnlyMobileNotificationSchedulingDecorator(external::IMobileNotificationsBridge& bridge,
                                                   INativeBindingsBridge& nativeBindings)
      : _bridge(bridge), _nativeBindings(nativeBindings) {}

  // Returns the notification with its final time, or nullopt if it wasn't scheduled.
  std::optional<LocalNotification> TryScheduleNotification(LocalNotification notification,
                                                           OperatingMode mode);

 private:
  external::IMobileNotificationsBridge& _bridge;
  INativeBindingsBridge& _nativeBindings;
};

}  // namespace ads
