#pragma once

#include "libs/base/Enums.h"

namespace logging {

// How serious a line of the game's own log is. The libraries' log has another scale, LogLevel: never cast one
// into the other.
ENUM(LogLevels, int32_t, Debug = 0, Info, Warning, Error)

}  // namespace logging
