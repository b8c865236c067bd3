#pragma once

#include <string>

#include "core/commands/Command.h"
#include "core/commands/badges/GameNotificationCheckFunc.h"

// Badges that call the player's attention to something new. These commands stay in the client.
namespace commands {

struct NewNotificationCommand : Command<"internal.notifications.new"> {
  std::string pattern;  // the badge's key
  GameNotificationCheckFunc checkFunc = GameNotificationCheckFunc::None;
  bool forceAddingToActive = false;  // shows the badge at once, whatever its check says
  bool checkActuality = false;       // shows the badge only if its check agrees
};
// Shows or removes the badge, depending on its check.
struct UpdateNotificationCommand : Command<"internal.notifications.update"> {
  std::string pattern;
  GameNotificationCheckFunc checkFunc = GameNotificationCheckFunc::None;
};
// Removes one badge.
struct DisposeNotificationCommand : Command<"internal.notifications.dispose"> {
  std::string pattern;
};
// Removes all badges whose keys match the pattern.
struct DisposeNotifsByPatternCommand : Command<"internal.notifications.dispose_pattern"> {
  std::string pattern;
};

}  // namespace commands
