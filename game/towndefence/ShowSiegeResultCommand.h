#pragma once

#include "core/commands/Command.h"

namespace towndefence {

// The server has sent the result of the battle, which this client has fought or left to the server.
struct ShowSiegeResultCommand : Command<"view.show.town_def_result"> {};

}  // namespace towndefence
