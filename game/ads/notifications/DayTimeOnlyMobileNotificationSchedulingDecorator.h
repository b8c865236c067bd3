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

// Lets nothing wake the player: notifications come from 08:00 to 22:00 of his own clock.
class DayTimeOnlyMobileNotificationSchedulingDecorator {
 public:
  // A notification for another time is dropped, or comes at 08:00 of the calendar's next day.
  MEMBER_ENUM(OperatingMode, int32_t, Stripping = 0, RescheduleOnNextDay)

  DayTimeOnlyMobileNotificationSchedulingDecorator(external::IMobileNotificationsBridge& bridge,
                                                   INativeBindingsBridge& nativeBindings)
      : _bridge(bridge), _nativeBindings(nativeBindings) {}

  // Returns the notification as it was scheduled; none when it was dropped.
  std::optional<LocalNotification> TryScheduleNotification(LocalNotification notification,
                                                           OperatingMode mode);

 private:
  external::IMobileNotificationsBridge& _bridge;
  INativeBindingsBridge& _nativeBindings;
};

}  // namespace ads
