/*
 * Estimates the reward and duration of a run with the pending team, and how to display them. Each
 * check adds its highest drop to the maximum, but only a check with a character in its slot adds
 * to the reward. Modifiers for the whole run are applied to the sums at the end.
 */
#include "game/dungeons/team/RunForecast.h"

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "game/data/heroes/HeroEnums.h"
#include "game/dungeons/DungeonRoom.h"
#include "game/dungeons/DungeonUtils.h"
#include "game/dungeons/ReagenDropContainer.h"
#include "game/dungeons/team/IPendingRunService.h"
#include "game/dungeons/team/PendingRun.h"
#include "game/dungeons/team/RunModifiers.h"
#include "game/heroes/Character.h"
#include "libs/base/Numbers.h"

namespace dungeons {

RunForecast RunForecast::Of(const DungeonRoom& room, const RKDungeonRun& run,
                            const IPendingRunService& team) {
  using enum BuffValueVisualState;
  // A pending run must exist here. During a preview its modifiers include the draft's effects,
  // while the slots below still give the replaced character.
  const PendingRun& pending = *team.pending();
  const IRunModifiers& modifiers = pending.runModifiers();

  double reward = 0, max = 0, usualMax = 0;
  for (int32_t i = 0; i < std::ssize(run.checks); ++i) {
    ReagenDropContainer drop = room.GetPossibleDropForStatCheck(i);
    // Added before the modifier, as the value to compare with. Rounding is done for each check:
    // two drops of 2.5 give 6, not 5.
    usualMax += std::ceil(drop.max);
    drop.Multiply(modifiers.checkDropModifier());
    max += std::ceil(drop.max);
    if (const auto* member = team.charactersInSlots().Find(i)) {
      const RKDungeonRunCheck& check = run.checks[size_t(i)];
      reward += std::ceil(DungeonUtils::CalculateStatCheckReward(
          check.difficulty, (*member)->GetStatValue(check.stat),
          DungeonUtils::CalculateCheckDifficultyFor(**member, check), drop.min, drop.max));
    }
  }
  reward = std::ceil(reward * modifiers.finalDropModifier());
  max = std::ceil(max * modifiers.finalDropModifier());

  const double duration = run.duration * modifiers.runDurationModifier();
  // A debuff decides the state even if the maximum has grown. Otherwise a usual maximum of 3 and a
  // final modifier of 1.5 give 5, which is shown as buffed. A longer duration is shown as normal.
  return {.reward = ToInt32(reward),
          .maxReward = ToInt32(max),
          .rewardState = pending.CheckHasDebuffFor(SkillFunc::modify_reagent_drop) ? debuffed
                         : max > usualMax                                          ? buffed
                                                                                   : normal,
          .duration = duration,
          .durationState = duration < run.duration ? buffed : normal};
}

}  // namespace dungeons
