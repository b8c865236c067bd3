/*
 * Rates a check by the ratio of stat to difficulty, and turns such a rating into an amount of
 * loot.
 */
#include "game/dungeons/CheckMaths.h"

#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

CheckDifficulty CheckMaths::GetCheckDifficulty(int32_t difficulty, int32_t stat) {
  using enum CheckDifficulty;
  // Handled apart because the ratio below would divide by zero.
  if (difficulty == 0) return stat > 0 ? easy : stat < 0 ? hard : normal;
  const float share = float(stat) / float(difficulty);
  return share <= 0.3f ? hard : share >= 1 ? easy : normal;
}

double CheckMaths::CalculateStatCheckReward(int32_t checkSlotDifficulty, int32_t characterStatValue,
                                            CheckDifficulty difficulty, double min, double max) {
  switch (difficulty) {
    case CheckDifficulty::easy:
      return max;
    case CheckDifficulty::hard:
      return min;
    case CheckDifficulty::normal:
      if (checkSlotDifficulty == 0) return min;
      // Interpolates between min + 1 and max - 1. For min 10, max 20, stat 6 and difficulty 10,
      // this is 11 + 0.6 * 8 = 15.8.
      return (min + 1) + double(characterStatValue) / checkSlotDifficulty * ((max - 1) - (min + 1));
  }
  CustomLog::LogError(Format("Unexpected difficulty :: {0}", difficulty));
  return 0;
}

}  // namespace dungeons
