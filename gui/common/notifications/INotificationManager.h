#pragma once

#include <map>
#include <string>
#include <string_view>

#include "gui/common/notifications/GameNotification.h"
#include "libs/base/Event.h"

namespace gui {

// Keeps the active badges, also over a restart, and checks them again after each sync. Features usually send
// it the commands of NotificationCommands.h. NotificationHelper makes the keys.
class INotificationManager {
 public:
  using Notifications = std::map<std::string, GameNotificationCheckFunc, std::less<>>;
  virtual ~INotificationManager() = default;

  Event<> onSyncReady;  // all badges were checked
  // The argument is the badge's key. onNotificationRaw is also raised for a badge that is already active.
  Event<const std::string&> onNotificationRaw, onNotificationRawRemoved;

  virtual const Notifications& activeNotifications() const = 0;
  bool HasNotification(std::string_view pattern) const { return activeNotifications().contains(pattern); }

  // With `forceAddingToActive`, the badge is always raised. Without it, the badge is raised only if no sync
  // is running and its check says that it is needed. A key that is already active keeps its check.
  virtual void ShootNotification(const GameNotification& notification, bool forceAddingToActive) = 0;
  virtual void RemoveNotification(std::string pattern) = 0;
  // Removes all badges whose keys begin with `pattern`; stars at its end are ignored.
  virtual void RemoveByPattern(std::string_view pattern) = 0;
};

}  // namespace gui
