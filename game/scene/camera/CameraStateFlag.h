#pragma once

#include "libs/base/Enums.h"

namespace scene {

// What keeps the camera from the player's fingers. None is a bit of its own, set in every state.
FLAG_ENUM(CameraStateFlag, int32_t, None = 1, Locked = 2, PlayingAnimation = 4, CustomLock = 8)

// Only in the group of the shop does the device remember where the camera stands.
ENUM(CameraSaveGroup, int32_t, None = 0, Shop)

}  // namespace scene
