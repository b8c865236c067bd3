#pragma once

#include <string>

#include "core/commands/Command.h"

// Badges that call the player's attention to something new. They never leave the client.
namespace commands {

struct NewNotificationCommand : Command<"internal.notifications.new"> {
  std::string pattern;  // the badge's key
};
struct DisposeNotificationCommand : Command<"internal.notifications.dispose"> {
  std::string pattern;
};

}  // namespace commands
