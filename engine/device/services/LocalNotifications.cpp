/*
 * Simulates notifications with one delayed call each: Schedule stores the notification under a new
 * id and has AnswerLater call Deliver at the delivery time. Deliver takes it out of `_pending` and
 * raises either onExpired or onDelivered.
 */
#include "engine/device/services/LocalNotifications.h"

#include <algorithm>

#include "engine/device/services/AnswerLater.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

bool LocalNotifications::Start(NotificationChannel) { return isSupported; }

LocalNotification LocalNotifications::Schedule(LocalNotification notification) {
  notification.id = ++_lastId;
  _pending.push_back(notification);
  _scheduled.push_back(notification);
  double wait = notification.deliveryTime.ToUnix() - TheClock().utcNow();
  // A delivery time in the past gives a negative wait, which is raised to 0.
  AnswerLater([id = notification.id] { TheLocalNotifications().Deliver(id); }, std::max(wait, 0.0));
  return notification;
}

void LocalNotifications::Cancel(int id) {
  std::erase_if(_pending, [id](const LocalNotification& notification) { return notification.id == id; });
}

void LocalNotifications::Deliver(int id) {
  auto due = std::ranges::find(_pending, id, &LocalNotification::id);
  // Cancel doesn't stop the delayed call. The call still comes, finds no entry with this id and
  // ends here.
  if (due == _pending.end()) return;
  LocalNotification notification = std::move(*due);
  _pending.erase(due);
  // `_playsSince` is when the player last opened the game or returned. If that was at 100, a
  // notification due at 90 counts as shown, and one due at 110 as expired.
  if (_playsSince && notification.deliveryTime.ToUnix() > *_playsSince) return onExpired.Raise(notification);
  _shown.push_back(notification);
  isDismissed = false;
  onDelivered.Raise(notification);
}

LocalNotifications& TheLocalNotifications() { return ResettableSingleton<LocalNotifications>(); }

}  // namespace engine
