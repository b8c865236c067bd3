/*
 * Schedules local notifications, cancels them and lists them through the device's notification
 * manager. Init has to succeed first: it starts the manager and stores the pointer that the public
 * methods check before they do anything. Without it, scheduling logs an error, the lists are empty
 * and the other calls have no effect. Notifications already on display are dismissed in Init and
 * each time the application regains focus.
 */
#include "external/adapters/MobileNotificationsBridge.h"

#include "core/application/IApplicationStatusService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace external {

using Notifications = std::vector<LocalNotification>;

void MobileNotificationsBridge::Init(const NotificationChannel& channel) {
  if (!TheLocalNotifications().Start(channel))
    return CustomLog::LogError("Local notifications failed to initialize");
  CustomLog::Log("Local notifications successfully initialized");
  // Set only after a successful start. The event handlers use the pointer without a check, which
  // works because they are subscribed below this line.
  _manager = &TheLocalNotifications();
  _channelId = channel.id;
  _manager->onDelivered.Add(this, [this](const auto& one) { LogFate(one, " shown in foreground."); });
  _manager->onExpired.Add(this, [this](const auto& one) { LogFate(one, " expired and was not displayed."); });
  LogPending();
  _manager->DismissShown();
  CustomLog::Log("[Push Research] Dismiss all notifications on Init!");
  _appStatusService->OnApplicationFocusEvent.Add(this, &MobileNotificationsBridge::OnApplicationFocusEvent);
}

void MobileNotificationsBridge::OnApplicationFocusEvent(bool isFocus) {
  CustomLog::Log(isFocus ? "[Push Research] isFocus - true" : "[Push Research] isFocus - false");
  if (!isFocus) return;
  _manager->DismissShown();
  CustomLog::Log("[Push Research] DismissAllDisplayedNotifications - true");
}

void MobileNotificationsBridge::LogFate(const LocalNotification& notification, const char* fate) const {
  CustomLog::Log("[Push Research] Notification:: $" + ToString(notification) + fate);
  LogPending();
}

void MobileNotificationsBridge::LogPending() const {
  std::string text = "Registered pending notifications: \n**********************\n";
  // Positions count from 0 and are just for the log; they are not the ids that Cancel needs.
  for (int position = 0; const LocalNotification& pending : _manager->pending())
    text += Format("{0}: {1}\n", position++, ToString(pending));
  CustomLog::Log(text + "**********************");
}

// ---- scheduling

LocalNotification MobileNotificationsBridge::ScheduleNotification(LocalNotification notification) {
  if (!_manager) {
    CustomLog::LogError("MobileNotificationsBridge not initialized");
    return {.deliveryTime = TheClock().localNow()};
  }
  // The channel, both icons and the behaviour on a tap replace whatever the caller has set. Only
  // the group is respected, and it falls back to the channel's id if it is empty.
  notification.channel = _channelId;
  if (notification.group.empty()) notification.group = _channelId;
  notification.smallIcon = "default_push_small";
  notification.largeIcon = "default_push_large";
  notification.isCancelledOnTap = true;
  // The manager's answer replaces the local copy. The caller's own object stays unchanged, so the
  // returned one must be kept to cancel the notification later.
  notification = _manager->Schedule(std::move(notification));
  CustomLog::Log(Format("Queued notification with ID \"{0}\" at time {1}", notification.id,
                        notification.deliveryTime.ToText("HH:mm:ss")));
  return notification;
}

bool MobileNotificationsBridge::Cancel(const LocalNotification& notification) {
  // An id of 0 is taken as a notification that was never queued. A result of true means that the
  // request was passed on, not that such a notification was still pending.
  if (!_manager || notification.id == 0) return false;
  _manager->Cancel(notification.id);
  return true;
}

void MobileNotificationsBridge::StarPostForegroundingScheduling() {
  if (_manager) _manager->BeginRescheduling();
}

void MobileNotificationsBridge::CompletePostForegroundingScheduling() {
  if (!_manager) return;
  // Closes what StarPostForegroundingScheduling has begun, so the two calls belong together, with
  // the new scheduling between them.
  _manager->EndRescheduling();
  LogPending();
}

// ---- lists of notifications

Notifications MobileNotificationsBridge::pendingNotifications() const {
  return _manager ? _manager->pending() : Notifications();
}

Notifications MobileNotificationsBridge::GetAllScheduledNotifications() const {
  return _manager ? _manager->scheduled() : Notifications();
}

Notifications MobileNotificationsBridge::GetNotificationsWasShownToUser() const {
  return _manager ? _manager->shown() : Notifications();
}

std::optional<LocalNotification> MobileNotificationsBridge::GetOpenAppNotification() const {
  return _manager ? _manager->opened : std::nullopt;
}

}  // namespace external
