#pragma once

#include "core/commands/Command.h"

namespace towndefence {

// The server has told the outcome of the battle that this client fought, or left to it.
struct ShowSiegeResultCommand : Command<"view.show.town_def_result"> {};

}  // namespace towndefence
