#pragma once

#include <optional>
#include <string>
#include <vector>

#include "libs/base/Clock.h"
#include "libs/base/Event.h"

namespace engine {

struct LocalNotification {
  int id = 0;  // given when it is scheduled
  std::string title, body;
  std::string channel;      // the device's group of notifications that the player can switch off
  std::string group, data;  // the game's own
  DateTime deliveryTime;
  std::string smallIcon, largeIcon;
  // How the device shows it: notes of one stack lie under their summary.
  std::string color, stackGroup;
  bool isGroupSummary = false;
  bool isCancelledOnTap = false;
};

struct NotificationChannel {
  std::string id, name, description;
};

// Notes that the device shows at a set time, unless the player is in the game by then.
class LocalNotifications {
 public:
  // False when the device has none; then nothing else may be called.
  bool Start(NotificationChannel channel);

  // Gives it back with its id.
  LocalNotification Schedule(LocalNotification notification);
  void Cancel(int id);
  // What is scheduled as the game goes to the background stands between these two.
  void BeginRescheduling() {}
  void EndRescheduling() {}

  const std::vector<LocalNotification>& pending() const { return _pending; }
  // All that were scheduled in this run, and those the player has seen.
  const std::vector<LocalNotification>& scheduled() const { return _scheduled; }
  const std::vector<LocalNotification>& shown() const { return _shown; }
  // For when he comes to the game.
  void DismissShown() { isDismissed = true, _playsSince = TheClock().utcNow(); }
  // The one from which the player opened the game.
  std::optional<LocalNotification> opened;

  // One came while the game ran; or its time did, and the device hasn't shown it.
  Event<const LocalNotification&> onDelivered, onExpired;

  // The stand-in shows nothing to anybody. What was due while he was away it delivers when he is back.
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
