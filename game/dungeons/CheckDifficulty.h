#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace dungeons {

// How hard it is for a certain character to pass a check of one of his stats during a dungeon run.
ENUM(CheckDifficulty, int32_t, easy = 0, normal, hard)

}  // namespace dungeons
