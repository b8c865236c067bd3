/*
 * Hands a notification to the platform's bridge only if its local delivery time lies within the
 * day. The permission for exact alarms is checked first, then the time of day; a time at night is
 * dropped or moved, depending on the mode.
 */
#include "game/ads/notifications/DayTimeOnlyMobileNotificationSchedulingDecorator.h"

#include "core/native/NativeBindingsBridge.h"
#include "external/IMobileNotificationsBridge.h"
#include "libs/logging/CustomLog.h"

namespace ads {
namespace {

constexpr double Hour = 3600, DayStart = 8 * Hour, DayEnd = 22 * Hour;

}  // namespace

std::optional<LocalNotification> DayTimeOnlyMobileNotificationSchedulingDecorator::TryScheduleNotification(
    LocalNotification notification, OperatingMode mode) {
  if (NativeBindingsAndroidBridge* android = _nativeBindings.Android();
      android && !android->CanScheduleExactAlarms()) {
    CustomLog::LogWarning("No permission for ScheduleExactAlarms - skipping");
    return std::nullopt;
  }
  // A reference into `notification`, so a new time set below reaches the bridge.
  DateTime& time = notification.deliveryTime;
  const double timeOfDay = time.hour * Hour + time.minute * 60 + time.second + time.millisecond / 1000.0;
  // Both limits are allowed: exactly 08:00:00 and 22:00:00 pass.
  if (timeOfDay < DayStart || timeOfDay > DayEnd) {
    if (mode == OperatingMode::Stripping) {
      CustomLog::LogWarning("notification stripped");
      return std::nullopt;
    }
    CustomLog::LogWarning("notification rescheduled on next day");
    // 03:00 and 23:00 on the 5th both move to 08:00 on the 6th.
    const DateTime midnight{
        .year = time.year, .month = time.month, .day = time.day, .utcOffset = time.utcOffset};
    time = DateTime::FromUnix(midnight.ToUnix() + 24 * Hour + DayStart, time.utcOffset);
  }
  return _bridge.ScheduleNotification(std::move(notification));
}

}  // namespace ads
