#pragma once

#include "libs/base/Enums.h"

namespace outposts_gui {

// Bonus: what a placed piece of furniture gives. AddBonus: what a piece would add if the player placed it.
ENUM(ShowBonusMode, int32_t, Bonus = 1, AddBonus)

}  // namespace outposts_gui
