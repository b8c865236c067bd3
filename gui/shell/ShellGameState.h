#pragma once

#include "libs/base/Enums.h"

namespace shell_gui {

// The state of the game that the player currently sees. The real game may already have gone on.
ENUM(ShellGameState, int32_t, InProgress = 0, Loose, Win)

}  // namespace shell_gui
