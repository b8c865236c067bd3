/*
 * Forwards each call to the engine's shared LocalNotifications object and keeps no state of its
 * own.
 */
#pragma once

#include "external/IMobileNotificationsBridge.h"

namespace external {

// Asks the device itself, in place of an SDK. Nobody plans notifications yet.
class DeviceNotifications final : public IMobileNotificationsBridge {
 public:
  void StarPostForegroundingScheduling() override { Device().BeginRescheduling(); }
  void CompletePostForegroundingScheduling() override { Device().EndRescheduling(); }

  // The list is returned by value, so a caller that changes it doesn't change what the device has
  // scheduled.
  std::vector<engine::LocalNotification> GetAllScheduledNotifications() const override {
    return Device().scheduled();
  }
  std::vector<engine::LocalNotification> GetNotificationsWasShownToUser() const override {
    return Device().shown();
  }
  std::optional<engine::LocalNotification> GetOpenAppNotification() const override { return Device().opened; }

 private:
  static engine::LocalNotifications& Device() { return engine::TheLocalNotifications(); }
};

}  // namespace external
