#pragma once

#include "libs/base/Enums.h"

namespace goals {

// The segments of a quest's script: `main` runs while the quest is active, `success` when it is complete, and
// `fail` when it is cancelled.
ENUM(ScenarioSegmentType, int32_t, unknown = 0, main, success, fail)

}  // namespace goals
