#pragma once

#include "game/dungeons/CheckDifficulty.h"

namespace dungeons {

// The rules for how hard a check is with a given stat, and how much loot it gives. The server uses the same
// rules.
struct CheckMaths {
  // A check is hard if the stat is at most 30 % of the difficulty, and easy if it is at least the whole
  // difficulty.
  static CheckDifficulty GetCheckDifficulty(int32_t difficulty, int32_t stat);
  // An easy check gives `max`, a hard one `min`, and a normal one an amount between them, depending on the
  // stat.
  static double CalculateStatCheckReward(int32_t checkSlotDifficulty, int32_t characterStatValue,
                                         CheckDifficulty difficulty, double min, double max);
};

}  // namespace dungeons
