#pragma once

#include "libs/base/Enums.h"

namespace outposts_gui {

// What a piece brings, or what it would add.
ENUM(ShowBonusMode, int32_t, Bonus = 1, AddBonus)

}  // namespace outposts_gui
