#pragma once

#include "game/dungeons/CheckMaths.h"

namespace heroes {
class Character;
}
namespace payloads {
struct RKDungeonRun;
struct RKDungeonRunCheck;
}  // namespace payloads

namespace dungeons {

// How hard the checks of a run are for a character.
struct DungeonUtils : CheckMaths {
  static CheckDifficulty CalculateCheckDifficultyFor(const heroes::Character& character,
                                                     const RKDungeonRunCheck& checkSlot);
  // `statIndex` is the check's index. If there is no such run or check, logs an error and returns `easy`.
  static CheckDifficulty CalculateCheckDifficultyFor(const heroes::Character& character, int32_t statIndex,
                                                     const RKDungeonRun* run);
};

}  // namespace dungeons
