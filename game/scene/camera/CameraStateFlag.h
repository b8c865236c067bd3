#pragma once

#include "libs/base/Enums.h"

namespace scene {

// While `Locked` or `PlayingAnimation` is set, the player can't move the camera. `None` has a bit of its own,
// which is always set: the state of a locked camera is "None, Locked".
FLAG_ENUM(CameraStateFlag, int32_t, None = 1, Locked = 2, PlayingAnimation = 4, CustomLock = 8)

// The camera's position is stored on the device only if the group is `Shop`.
ENUM(CameraSaveGroup, int32_t, None = 0, Shop)

}  // namespace scene
