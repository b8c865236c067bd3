#pragma once

#include "game/dungeons/CheckDifficulty.h"

namespace dungeons {

// The rules for how hard a check is for a stat, and what it yields. Preparation, replay and server share
// them.
struct CheckMaths {
  // A check is hard for a stat up to three tenths of its difficulty, and easy from the whole difficulty on.
  static CheckDifficulty GetCheckDifficulty(int32_t difficulty, int32_t stat);
  // An easy check yields the most and a hard one the least; any other check yields neither the most nor the
  // least.
  static double CalculateStatCheckReward(int32_t checkSlotDifficulty, int32_t characterStatValue,
                                         CheckDifficulty difficulty, double min, double max);
};

}  // namespace dungeons
