#pragma once

#include <optional>
#include <vector>

#include "engine/device/services/LocalNotifications.h"
#include "libs/base/Enums.h"

namespace external {

ENUM(PermissionState, int32_t, Granted = 0, NeedToAsk, NotGranted)

// The device's local notifications. On a device without them, nothing is scheduled and all lists are empty.
class IMobileNotificationsBridge {
 public:
  virtual ~IMobileNotificationsBridge() = default;
  virtual void Init(const NotificationChannel& channel) = 0;

  // Needs a title, a body and a time; data and group are optional. Returns the complete notification, or
  // one with the id 0 if scheduling failed.
  virtual LocalNotification ScheduleNotification(LocalNotification notification) = 0;
  virtual bool Cancel(const LocalNotification& notification) = 0;
  virtual std::vector<LocalNotification> pendingNotifications() const = 0;
  // When the player leaves the game, notifications are scheduled between these two calls.
  virtual void StarPostForegroundingScheduling() = 0;
  virtual void CompletePostForegroundingScheduling() = 0;

  // The notifications that were scheduled or shown since the program started.
  virtual std::vector<LocalNotification> GetAllScheduledNotifications() const = 0;
  virtual std::vector<LocalNotification> GetNotificationsWasShownToUser() const = 0;
  // The notification that the player tapped to open the game, if any.
  virtual std::optional<LocalNotification> GetOpenAppNotification() const = 0;

  virtual PermissionState IsNotificationPermissionGranted() const = 0;
  virtual void RequestPermission(Delegate<bool> onRequestResult) = 0;
};

// The notification as a line for the log.
std::string ToString(const LocalNotification& notification);

}  // namespace external
