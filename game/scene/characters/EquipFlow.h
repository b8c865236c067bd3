#pragma once

#include "libs/base/Enums.h"

namespace scene {

// `Standard` shows all items that a figure wears. With `ResolveMergeConflicts`, if two items don't go
// together, only the one that was put on later is shown, as on the player's avatar.
ENUM(EquipFlow, int32_t, Standard = 0, ResolveMergeConflicts)

}  // namespace scene
