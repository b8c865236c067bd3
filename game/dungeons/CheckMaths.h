#pragma once

#include "game/dungeons/CheckDifficulty.h"

namespace dungeons {

// The rules for the checks of a dungeon run. Each check tests one stat of a hero. The server uses the same
// rules.
struct CheckMaths {
  // The check is easy if the hero's `stat` is at least `difficulty`, hard if `stat` is at most 30 % of
  // `difficulty`, and otherwise normal.
  static CheckDifficulty GetCheckDifficulty(int32_t difficulty, int32_t stat);
  // How much loot a check gives: `max` if it is easy, `min` if it is hard, otherwise by the character's stat.
  static double CalculateStatCheckReward(int32_t checkSlotDifficulty, int32_t characterStatValue,
                                         CheckDifficulty difficulty, double min, double max);
};

}  // namespace dungeons
