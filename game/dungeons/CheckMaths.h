#pragma once

#include "game/dungeons/CheckDifficulty.h"

namespace dungeons {

// How hard a check is for a stat, and what it yields. Preparation, replay and server share it.
struct CheckMaths {
  // Hard up to three tenths of the difficulty, easy from all of it.
  static CheckDifficulty GetCheckDifficulty(int32_t difficulty, int32_t stat);
  // The most for an easy check, the least for a hard one; between them it keeps one away from both.
  static double CalculateStatCheckReward(int32_t checkSlotDifficulty, int32_t characterStatValue,
                                         CheckDifficulty difficulty, double min, double max);
};

}  // namespace dungeons
