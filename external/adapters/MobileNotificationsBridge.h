/*
 * Declares the bridge to the device's local notifications. It holds a plain pointer to the
 * manager, which doubles as the sign that Init has succeeded, and the id of the channel that each
 * scheduled notification is given.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "external/IMobileNotificationsBridge.h"

namespace core {
class IApplicationStatusService;
}

namespace external {

// Clears the game's notifications from the device at the start, and whenever the player comes back.
class MobileNotificationsBridge : public IMobileNotificationsBridge, public Tracked {
 public:
  void Init(const NotificationChannel& channel) override;

  LocalNotification ScheduleNotification(LocalNotification notification) override;
  bool Cancel(const LocalNotification& notification) override;
  std::vector<LocalNotification> pendingNotifications() const override;
  void StarPostForegroundingScheduling() override;
  void CompletePostForegroundingScheduling() override;

  std::vector<LocalNotification> GetAllScheduledNotifications() const override;
  std::vector<LocalNotification> GetNotificationsWasShownToUser() const override;
  std::optional<LocalNotification> GetOpenAppNotification() const override;

  // Permission counts as granted without asking the device.
  PermissionState IsNotificationPermissionGranted() const override { return PermissionState::Granted; }
  // The answer comes at once, before this method returns, so the caller must be ready for it when
  // it makes the request.
  void RequestPermission(Delegate<bool> onRequestResult) override { onRequestResult(true); }

 private:
  void OnApplicationFocusEvent(bool isFocus);
  // The fate is appended directly to the notification's text, so it has to begin with a space.
  void LogFate(const LocalNotification& notification, const char* fate) const;
  void LogPending() const;

  LazyInjection<IApplicationStatusService> _appStatusService;
  LocalNotifications* _manager = nullptr;  // null until Init has succeeded
  std::string _channelId;
};

}  // namespace external
