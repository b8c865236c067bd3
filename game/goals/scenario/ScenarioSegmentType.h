#pragma once

#include "libs/base/Enums.h"

namespace goals {

// The segments of a quest's script: while the quest is active, when it is complete, and when it is cancelled.
ENUM(ScenarioSegmentType, int32_t, unknown = 0, main, success, fail)

}  // namespace goals
