#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace dungeons {

// How hard a trial on the way is for the team that meets it.
ENUM(CheckDifficulty, int32_t, easy = 0, normal, hard)

}  // namespace dungeons
