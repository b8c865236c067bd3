#pragma once

#include <optional>
#include <string>
#include <vector>

#include "libs/base/Clock.h"
#include "libs/base/Event.h"

namespace engine {

struct LocalNotification {
  int id = 0;  // set by Schedule
  std::string title, body;
  std::string channel;      // the `id` of a NotificationChannel
  std::string group, data;  // only for the game itself; the device doesn't show them
  DateTime deliveryTime;
  std::string smallIcon, largeIcon;
  // Notifications with the same `stackGroup` form one stack. The one with `isGroupSummary` is its title.
  std::string color, stackGroup;
  bool isGroupSummary = false;
  bool isCancelledOnTap = false;
};

// Players can switch off each channel in the device's settings.
struct NotificationChannel {
  std::string id, name, description;
};

// Notifications that the device shows at a set time, unless the player is in the game at that time.
class LocalNotifications {
 public:
  // Returns false if the device can't show notifications. In this case, call no other function.
  bool Start(NotificationChannel channel);

  // Returns a copy of the notification, with its new `id`.
  LocalNotification Schedule(LocalNotification notification);
  void Cancel(int id);
  // Call these before and after scheduling all notifications when the game goes to the background. Only real
  // devices need them.
  void BeginRescheduling() {}
  void EndRescheduling() {}

  const std::vector<LocalNotification>& pending() const { return _pending; }
  // All notifications that were scheduled since the program started, including cancelled ones.
  const std::vector<LocalNotification>& scheduled() const { return _scheduled; }
  const std::vector<LocalNotification>& shown() const { return _shown; }
  // Call this when the player opens the game or returns.
  void DismissShown() { isDismissed = true, _playsSince = TheClock().utcNow(); }
  // The notification that the player tapped to open the game, if any.
  std::optional<LocalNotification> opened;

  // onDelivered: the device has shown the notification. onExpired: the notification wasn't shown, because it
  // was due while the player was in the game.
  Event<const LocalNotification&> onDelivered, onExpired;

  // This simulated device shows nothing. If a notification was due while the player was away, onDelivered is
  // raised when the player returns.
  bool isSupported = true;
  bool isDismissed = false;

 private:
  void Deliver(int id);

  int _lastId = 0;
  std::optional<double> _playsSince;  // Unix time
  std::vector<LocalNotification> _pending, _scheduled, _shown;
};

LocalNotifications& TheLocalNotifications();

}  // namespace engine
