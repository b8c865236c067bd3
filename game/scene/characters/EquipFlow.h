#pragma once

#include "libs/base/Enums.h"

namespace scene {

// With `ResolveMergeConflicts`, if two items don't go together, only the one put on later is shown.
ENUM(EquipFlow, int32_t, Standard = 0, ResolveMergeConflicts)

}  // namespace scene
