#pragma once

#include <string>

#include "core/commands/Command.h"
#include "libs/base/Delegate.h"

namespace outposts {

// The player goes there.
struct ShowOutpostCommand : Command<"show.outpost"> {
  std::string outpost_id;
};

// For the window that tells of a new outpost.
struct ShowOpenedOutpostCommand : Command<"internal.show.rewards.outpost_opened"> {
  std::string outpostId;
  Delegate<> onClosed;
};

}  // namespace outposts
