#pragma once

#include "libs/base/Enums.h"

namespace scene {

// Whether items that don't go together hide each other, as they do on the player's avatar.
ENUM(EquipFlow, int32_t, Standard = 0, ResolveMergeConflicts)

}  // namespace scene
