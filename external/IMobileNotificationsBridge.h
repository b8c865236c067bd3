#pragma once

namespace external {

// The device's local notifications.
class IMobileNotificationsBridge {
 public:
  virtual ~IMobileNotificationsBridge() = default;

  // Notifications are planned between these two, when the player leaves the game.
  virtual void StarPostForegroundingScheduling() = 0;
  virtual void CompletePostForegroundingScheduling() = 0;
};

}  // namespace external
