#pragma once

#include "libs/base/Enums.h"

namespace scene {

// While `Locked` or `PlayingAnimation` is set, the player can't move the camera. `None` is always set.
FLAG_ENUM(CameraStateFlag, int32_t, None = 1, Locked = 2, PlayingAnimation = 4, CustomLock = 8)

// The camera's position is stored on the device only if the group is `Shop`.
ENUM(CameraSaveGroup, int32_t, None = 0, Shop)

}  // namespace scene
