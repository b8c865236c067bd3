#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace dungeons {

// How hard a check of a stat during a dungeon run is for a character.
ENUM(CheckDifficulty, int32_t, easy = 0, normal, hard)

}  // namespace dungeons
