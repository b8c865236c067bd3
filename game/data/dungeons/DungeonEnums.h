#pragma once

#include "libs/base/Enums.h"

namespace data {

// Whether heroes can be sent to a dungeon or a room.
ENUM(LockStatus, int32_t, open = 0, closed)

ENUM(RoomType, int32_t, simple = 0, boss)

ENUM(Difficulty, int32_t, easy = 0, normal, hard)

}  // namespace data
