#pragma once

#include "libs/base/Enums.h"

namespace data {

// The abilities of a character, which gear can increase.
FLAG_ENUM(Stats, int32_t, none = 0, melee = 1, ranged = 2, search = 4, stealth = 8, survival = 16, tech = 32,
          combat = 64, perception = 128, wits = 256, luck = 512, stamina = 1024, primary = 2048,
          breakChance = 4096, attack = 8192, crit = 16384, hp = 32768)

}  // namespace data
