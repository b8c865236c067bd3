#pragma once

#include <map>
#include <string>
#include <string_view>

#include "gui/common/notifications/GameNotification.h"
#include "libs/base/Event.h"

namespace gui {

// Knows which badges are lit, also over a restart, and checks them anew after each sync. Features mostly
// reach it by the commands of NotificationCommands.h; NotificationHelper has the keys.
class INotificationManager {
 public:
  using Notifications = std::map<std::string, GameNotificationCheckFunc, std::less<>>;
  virtual ~INotificationManager() = default;

  Event<> onSyncReady;  // all badges were checked
  // With the badge's key. A badge that is raised again is announced again.
  Event<const std::string&> onNotificationRaw, onNotificationRawRemoved;

  virtual const Notifications& activeNotifications() const = 0;
  bool HasNotification(std::string_view pattern) const { return activeNotifications().contains(pattern); }

  // Unless forced, a badge is only raised between syncs, and if its check agrees. A key keeps its first
  // check.
  virtual void ShootNotification(const GameNotification& notification, bool forceAddingToActive) = 0;
  virtual void RemoveNotification(std::string pattern) = 0;
  // Removes all badges whose keys begin with `pattern`; stars at its end are ignored.
  virtual void RemoveByPattern(std::string_view pattern) = 0;
};

}  // namespace gui
