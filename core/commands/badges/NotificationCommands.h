#pragma once

#include <string>

#include "core/commands/Command.h"
#include "core/commands/badges/GameNotificationCheckFunc.h"

// Badges that call the player's attention to something new. They never leave the client.
namespace commands {

struct NewNotificationCommand : Command<"internal.notifications.new"> {
  std::string pattern;  // the badge's key
  GameNotificationCheckFunc checkFunc = GameNotificationCheckFunc::None;
  bool forceAddingToActive = false;  // the badge is raised at once, whatever its test says
  bool checkActuality = false;       // only if the test agrees
};
// Raises the badge or takes it away, as its test says.
struct UpdateNotificationCommand : Command<"internal.notifications.update"> {
  std::string pattern;
  GameNotificationCheckFunc checkFunc = GameNotificationCheckFunc::None;
};
// Takes one badge away, and a whole group.
struct DisposeNotificationCommand : Command<"internal.notifications.dispose"> {
  std::string pattern;
};
struct DisposeNotifsByPatternCommand : Command<"internal.notifications.dispose_pattern"> {
  std::string pattern;
};

}  // namespace commands
