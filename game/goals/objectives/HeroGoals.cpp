/*
 * Updates goals about hero levels and dungeon runs, by a fresh count from the character manager or
 * by the trigger's own numbers.
 */
#include "game/goals/objectives/HeroGoals.h"

#include <algorithm>

#include "game/heroes/ICharacterManager.h"

namespace goals {

void QuestHeroesMinLevelCount::UpdateCurrentProgress(const HeroLevelChangedTrigger&) {
  SetProgress(TheGame::ioc().Require<heroes::ICharacterManager>().GetCharacterCountWithLevel(_level));
}

bool QuestDungeonRunReturnGoal::CanBeUpdateBy(const FinishDungeonRunTrigger& trigger) const {
  const std::vector<std::string>* dungeons = objective().filters.Find("ident");
  return !dungeons || dungeons->empty() || std::ranges::count(*dungeons, trigger.run.dungeon) > 0;
}

void DungeonsCheckPassGoal::UpdateCurrentProgress(const DungeonsCheckPassTrigger& trigger) {
  // The sum is formed in 64 bits before it is capped: 8 passed plus 5 with a target of 10 gives
  // 10.
  SetProgress(std::min<int64_t>(int64_t(currentProgress()) + trigger.count, goal()));
}

}  // namespace goals
