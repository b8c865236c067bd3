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
  std::string channel;      // the device's group of notifications that the player can switch off
  std::string group, data;  // used only by the game
  DateTime deliveryTime;
  std::string smallIcon, largeIcon;
  // How the device shows it: notifications of one stack lie under their summary.
  std::string color, stackGroup;
  bool isGroupSummary = false;
  bool isCancelledOnTap = false;
};

struct NotificationChannel {
  std::string id, name, description;
};

// Notifications that the device shows at a set time, unless the player is in the game by then.
class LocalNotifications {
 public:
  // Returns false when the device can't show notifications. Nothing else may be called then.
  bool Start(NotificationChannel channel);

  // Returns a copy of the notification in which `id` is set.
  LocalNotification Schedule(LocalNotification notification);
  void Cancel(int id);
  // Call these before and after all calls of Schedule that are made when the game goes to the background.
  void BeginRescheduling() {}
  void EndRescheduling() {}

  const std::vector<LocalNotification>& pending() const { return _pending; }
  // All notifications that were scheduled in this run, and those that the device has shown.
  const std::vector<LocalNotification>& scheduled() const { return _scheduled; }
  const std::vector<LocalNotification>& shown() const { return _shown; }
  // Call it when the player comes to the game.
  void DismissShown() { isDismissed = true, _playsSince = TheClock().utcNow(); }
  // The notification from which the player opened the game.
  std::optional<LocalNotification> opened;

  // onDelivered: the device has shown the notification. onExpired: its time has come while the player was in
  // the game, so it wasn't shown.
  Event<const LocalNotification&> onDelivered, onExpired;

  // Nothing is shown here. A notification that was due while the player was away is reported when he is back.
  bool isSupported = true;
  bool isDismissed = false;

 private:
  void Deliver(int id);

  int _lastId = 0;
  std::optional<double> _playsSince;  // UTC
  std::vector<LocalNotification> _pending, _scheduled, _shown;
};

LocalNotifications& TheLocalNotifications();

}  // namespace engine
