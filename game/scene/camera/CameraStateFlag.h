#pragma once

#include "libs/base/Enums.h"

namespace scene {

// Locked and PlayingAnimation keep the player from moving the camera. None is always set.
FLAG_ENUM(CameraStateFlag, int32_t, None = 1, Locked = 2, PlayingAnimation = 4, CustomLock = 8)

// The device remembers the camera's position only in the group `Shop`.
ENUM(CameraSaveGroup, int32_t, None = 0, Shop)

}  // namespace scene
