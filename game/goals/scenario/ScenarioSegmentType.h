#pragma once

#include "libs/base/Enums.h"

namespace goals {

// The segments of a script: while its quest is active, when the quest is complete, and when it is cancelled.
ENUM(ScenarioSegmentType, int32_t, unknown = 0, main, success, fail)

}  // namespace goals
