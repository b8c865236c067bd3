#pragma once

#include "libs/base/Enums.h"

namespace outposts_gui {

// Bonus: what a piece of furniture gives. AddBonus: what it would add.
ENUM(ShowBonusMode, int32_t, Bonus = 1, AddBonus)

}  // namespace outposts_gui
