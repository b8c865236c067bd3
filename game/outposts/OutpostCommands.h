#pragma once

#include <string>

#include "core/commands/Command.h"
#include "libs/base/Delegate.h"

namespace outposts {

// Takes the player to an outpost.
struct ShowOutpostCommand : Command<"show.outpost"> {
  std::string outpost_id;
};

// Opens the window that announces a new outpost.
struct ShowOpenedOutpostCommand : Command<"internal.show.rewards.outpost_opened"> {
  std::string outpostId;
  Delegate<> onClosed;
};

}  // namespace outposts
