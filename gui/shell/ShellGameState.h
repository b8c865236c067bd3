#pragma once

#include "libs/base/Enums.h"

namespace shell_gui {

// How the game stands, as far as the player has been shown.
ENUM(ShellGameState, int32_t, InProgress = 0, Loose, Win)

}  // namespace shell_gui
