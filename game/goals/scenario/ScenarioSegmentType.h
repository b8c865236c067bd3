#pragma once

#include "libs/base/Enums.h"

namespace goals {

// The parts of a script: while its quest is under way, when it is complete, and when it is called off.
ENUM(ScenarioSegmentType, int32_t, unknown = 0, main, success, fail)

}  // namespace goals
