#pragma once

#include "libs/base/Enums.h"

namespace shell_gui {

// The state of the game, as far as it was shown to the player.
ENUM(ShellGameState, int32_t, InProgress = 0, Loose, Win)

}  // namespace shell_gui
