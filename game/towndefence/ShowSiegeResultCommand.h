#pragma once

#include "core/commands/Command.h"

namespace towndefence {

// Shows the player the result of the battle. The server has already sent this result.
struct ShowSiegeResultCommand : Command<"view.show.town_def_result"> {};

}  // namespace towndefence
