/*
 * Rates a run's check for a character by comparing the check's difficulty with the character's
 * value in the stat that it tests. The overload with an index finds the check and passes it to the
 * other one.
 */
#include "game/dungeons/DungeonUtils.h"

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "game/heroes/Character.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

CheckDifficulty DungeonUtils::CalculateCheckDifficultyFor(const heroes::Character& character,
                                                          const RKDungeonRunCheck& checkSlot) {
  return GetCheckDifficulty(checkSlot.difficulty, character.GetStatValue(checkSlot.stat));
}

CheckDifficulty DungeonUtils::CalculateCheckDifficultyFor(const heroes::Character& character,
                                                          int32_t statIndex, const RKDungeonRun* run) {
  // The null test must come first, because the size is read through `run`. With three checks,
  // index 3 is already refused.
  if (run && statIndex >= 0 && statIndex < std::ssize(run->checks))
    return CalculateCheckDifficultyFor(character, run->checks[size_t(statIndex)]);
  CustomLog::LogError(run ? Format("Run {0} has no check {1}", run->ident, statIndex) : "Run is null!");
  return CheckDifficulty::easy;
}

}  // namespace dungeons
