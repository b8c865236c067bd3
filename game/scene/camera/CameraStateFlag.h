#pragma once

#include "libs/base/Enums.h"

namespace scene {

// Reasons why the player can't move the camera. None is a bit of its own, set in every state.
FLAG_ENUM(CameraStateFlag, int32_t, None = 1, Locked = 2, PlayingAnimation = 4, CustomLock = 8)

// The device remembers the camera's position only in the group `Shop`.
ENUM(CameraSaveGroup, int32_t, None = 0, Shop)

}  // namespace scene
