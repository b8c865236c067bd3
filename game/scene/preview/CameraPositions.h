#pragma once

#include "libs/base/Enums.h"

namespace scene {

// The positions from which a preview is seen.
ENUM(CameraPositions, int32_t, Default = 0, Head, Legs, Arms, Far, Close, VeryClose, LootBox, LessClose,
     Building)

}  // namespace scene
