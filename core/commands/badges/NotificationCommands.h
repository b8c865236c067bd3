#pragma once

#include <string>

#include "core/commands/Command.h"
#include "core/commands/badges/GameNotificationCheckFunc.h"

// Commands inside the client that show and remove badges. Badges call the player's attention to something
// new.
namespace commands {

// Shows a badge if `checkFunc` says so. Has no effect while the services receive the player's state.
struct NewNotificationCommand : Command<"internal.notifications.new"> {
  std::string pattern;  // the badge's key
  GameNotificationCheckFunc checkFunc = GameNotificationCheckFunc::None;
  // Shows the badge even while the services receive the player's state, and ignores `checkFunc`.
  bool forceAddingToActive = false;
  // Uses `checkFunc` even if `forceAddingToActive` is true.
  bool checkActuality = false;
};
// Shows the badge if `checkFunc` says so, else removes it.
struct UpdateNotificationCommand : Command<"internal.notifications.update"> {
  std::string pattern;
  GameNotificationCheckFunc checkFunc = GameNotificationCheckFunc::None;
};
// Removes one badge.
struct DisposeNotificationCommand : Command<"internal.notifications.dispose"> {
  std::string pattern;
};
// Removes all badges whose keys begin with `pattern`, which may end with a star.
struct DisposeNotifsByPatternCommand : Command<"internal.notifications.dispose_pattern"> {
  std::string pattern;
};

}  // namespace commands
