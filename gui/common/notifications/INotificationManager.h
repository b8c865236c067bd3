#pragma once

#include <map>
#include <string>
#include <string_view>

#include "gui/common/notifications/GameNotification.h"
#include "libs/base/Event.h"

namespace gui {

// Manages the badges, which are red marks on buttons. Active badges are saved, and checked again after each
// sync with the server. NotificationHelper makes their keys.
class INotificationManager {
 public:
  using Notifications = std::map<std::string, GameNotificationCheckFunc, std::less<>>;
  virtual ~INotificationManager() = default;

  Event<> onSyncReady;  // all badges were checked after a sync
  // The argument is the badge's key. onNotificationRaw is also raised for a badge that is already active.
  Event<const std::string&> onNotificationRaw, onNotificationRawRemoved;

  virtual const Notifications& activeNotifications() const = 0;
  bool HasNotification(std::string_view pattern) const { return activeNotifications().contains(pattern); }

  // If `forceAddingToActive` is true, the badge always becomes active. If it is false, the call does
  // nothing during a sync with the server, or if the badge's check says that the badge isn't needed.
  virtual void ShootNotification(const GameNotification& notification, bool forceAddingToActive) = 0;
  virtual void RemoveNotification(std::string pattern) = 0;
  // Removes all badges whose keys begin with `pattern`. A star at its end is ignored.
  virtual void RemoveByPattern(std::string_view pattern) = 0;
};

}  // namespace gui
