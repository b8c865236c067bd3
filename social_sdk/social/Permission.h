#pragma once

#include "libs/base/Enums.h"

namespace social_sdk {

// What a social network may allow the game.
FLAG_ENUM(Permission, int32_t, NONE = 0, FRIENDS = 1, PHOTO = 2, VIDEO = 4, EMAIL = 8, NOTIFICATION = 16,
          SHORTCUT = 32, WALL = 64, STREAM = 128, AUDIO = 256, GROUPS = 512, ACTION = 1024)

}  // namespace social_sdk
