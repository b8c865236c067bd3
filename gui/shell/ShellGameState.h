#pragma once

#include "libs/base/Enums.h"

namespace shell_gui {

// The state of the shell game that the player sees. IShellGameManager may already be further on.
ENUM(ShellGameState, int32_t, InProgress = 0, Loose, Win)

}  // namespace shell_gui
