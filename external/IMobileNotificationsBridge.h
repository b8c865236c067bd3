#pragma once

#include <optional>
#include <vector>

#include "engine/device/services/LocalNotifications.h"

namespace external {

// The device's local notifications.
class IMobileNotificationsBridge {
 public:
  virtual ~IMobileNotificationsBridge() = default;

  // Notifications are planned between these two, when the player leaves the game.
  virtual void StarPostForegroundingScheduling() = 0;
  virtual void CompletePostForegroundingScheduling() = 0;

  // What became of them, since the game began.
  virtual std::vector<engine::LocalNotification> GetAllScheduledNotifications() const = 0;
  virtual std::vector<engine::LocalNotification> GetNotificationsWasShownToUser() const = 0;
  virtual std::optional<engine::LocalNotification> GetOpenAppNotification() const = 0;  // led the player here
};

}  // namespace external
