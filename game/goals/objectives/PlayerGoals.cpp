/*
 * Feeds resource, reagent and battle pass triggers into quest objectives. For resources and
 * reagents, the objective's `local` flag chooses between adding up gains and following the
 * absolute value. For reward claims, it chooses whether CalculateCurrentProgress takes its count
 * from the objective or from the counter service.
 */
#include "game/goals/objectives/PlayerGoals.h"

#include <algorithm>

#include "game/data/items/ReagentTemplate.h"
#include "game/economy/ICounterService.h"
#include "game/rewards/IBattlePassManager.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace goals {

namespace {
constexpr std::string_view Free = "free", Premium = "premium", Any = "any";
}

bool CollectResourceGoal::CanBeUpdateBy(const ResourceValueChanged& trigger) const {
  // A filter without resource types matches nothing, rather than everything.
  return _filter.resourceTypes && std::ranges::count(*_filter.resourceTypes, trigger.type) > 0;
}

void CollectResourceGoal::UpdateCurrentProgress(const ResourceValueChanged& trigger) {
  // A local objective ignores losses: changes of +50, -20 and +10 add 60. Otherwise the progress
  // is set to the current value, so spending is passed on too.
  if (objective().local)
    AddProgress(std::max<int64_t>(trigger.diffValue, 0));
  else
    SetProgress(trigger.absValue);
}

bool CollectReagentGoal::CanBeUpdateBy(const ReagentValueChanged& trigger) const {
  return trigger.reagentTemplate && trigger.reagentTemplate->ident == _reagentIdent;
}

void CollectReagentGoal::UpdateCurrentProgress(const ReagentValueChanged& trigger) {
  if (objective().local)
    AddProgress(std::max(trigger.diffValue, 0));
  else
    SetProgress(trigger.absValue);
}

// ---- the battle pass

void CollectBattlePassDaysGoal::UpdateCurrentProgress(const BattlePassDayFinishedTrigger&) {
  SetProgress(TheGame::ioc().Require<rewards::IBattlePassManager>().daysCompleted());
}

int32_t BattlePassDayRewardClaimGoal::CalculateCurrentProgress(const QuestObjective& objective,
                                                               std::string& objectiveType) {
  // `objectiveType` is set before each return, so the caller gets a valid track even when the item
  // is unknown and the count is 0.
  objectiveType = objective.item.empty() ? Free : objective.item;
  if (objectiveType != Free && objectiveType != Premium && objectiveType != Any) {
    CustomLog::LogError("Unexpected type:: " + objectiveType + " -- using default");
    objectiveType = Free;
    return 0;
  }
  if (objective.local) return objective.counter;

  using economy::CounterConstants;
  auto& counters = TheGame::ioc().Require<economy::ICounterService>();
  double claims = 0;
  // The two conditions exclude tracks instead of selecting them, so "any" passes both: 4 free and
  // 2 premium claims give 6, while "free" gives 4 and "premium" gives 2.
  if (objectiveType != Premium)
    claims += double(counters.GetCounter(CounterConstants::BattlePassClaimFreeRewards));
  if (objectiveType != Free)
    claims += double(counters.GetCounter(CounterConstants::BattlePassClaimPremRewards));
  return ToInt32(claims);
}

bool BattlePassDayRewardClaimGoal::CanBeUpdateBy(const BattlePassDayRewardClaimTrigger& trigger) const {
  const std::string& track = objective().item;
  if (track == Any) return true;
  if (track == Free) return trigger.type == BattlePassClaimType::free;
  if (track == Premium) return trigger.type == BattlePassClaimType::prem;
  CustomLog::LogError("unexpected type:: " + track);
  return false;
}

}  // namespace goals
