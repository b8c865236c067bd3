/*
 * Moves entities through their level tables. AddExperience only stores points; a separate
 * TryLevelUp spends them and grants what the level brings, while the forced variants jump to a
 * given level and leave the experience alone. Requirements are checked on the first two ways, but
 * not on the forced ones.
 */
#include "game/economy/levels/EntityLevelProgressStrategy.h"

#include "game/buffs/IActionService.h"
#include "game/buffs/IModifyAgent.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/player/requirements/IRequirementService.h"
#include "libs/base/Numbers.h"

namespace economy {
namespace {

// The table's levels above `from`, up to and including `to`.
std::vector<const MilestoneData*> LevelsBetween(const LevelList& levels, int32_t from, int32_t to) {
  // From 2 to 5 this gives levels 3, 4 and 5 in ascending order. Numbers missing from the table
  // are skipped, and the list is empty if `to` isn't above `from`.
  std::vector<const MilestoneData*> between;
  for (int32_t number = 0; number < levels.count(); ++number)
    if (number > from && number <= to && levels.ContainsLevel(number))
      between.push_back(levels.TryGetLevelData(number));
  return between;
}

}  // namespace

void DefaultEntityLevelProgressStrategy::AddExperience(ILevelUpAbleEntity& entity, int32_t exp,
                                                       std::optional<int32_t> maxLevel) {
  const MilestoneData* next = entity.levels().TryGetLevelAfter(entity.level());
  if (!next) return;
  // The addition is done in double because two large int32_t values could overflow.
  int32_t sum = ToInt32(double(entity.experience()) + exp);
  if (sum < next->goal) return entity.SetExp(sum);
  // With a goal of 100, 80 points plus 50 give 130, but an unmet requirement leaves 99. This check
  // precedes the cap, so onEntityLevelCap isn't raised here.
  if (!MayReach(*next)) return entity.SetExp(next->goal - 1);

  int32_t nextLevel = entity.level() + 1;
  if (_getMaxLevelFunc && _getMaxLevelFunc() < nextLevel) {
    entity.SetExp(next->goal - 1);
    return onEntityLevelCap.Raise(entity);
  }
  // Level numbers start at 0, so a table with a count of 10 ends at level 9. In the example, 130
  // is cut to 100 if the next level is this last one, and otherwise kept.
  int32_t lastLevel = std::min(maxLevel.value_or(INT32_MAX), entity.levels().count() - 1);
  entity.SetExp(nextLevel == lastLevel ? next->goal : sum);
}

// The limit from `getMaxLevelFunc` isn't consulted here; AddExperience applies it by holding the
// points below the goal.
bool DefaultEntityLevelProgressStrategy::TryLevelUp(ILevelUpAbleEntity& entity) {
  const MilestoneData* next = entity.levels().TryGetLevelAfter(entity.level());
  if (!next || !MayReach(*next)) return false;
  int32_t nextLevel = entity.level() + 1;
  // Actions and permanent changes run while the entity still has its old level; rewards follow
  // once level and experience are updated.
  HandleActions(entity, *next);
  HandleSelfUpdates(entity, *next);
  entity.SetLevel(nextLevel, false);
  // 130 points and a goal of 100 leave 30 towards the following level. Without `useConsume`, the
  // entity keeps all 130.
  if (_useConsume) entity.SetExp(ToInt32(double(entity.experience()) - next->goal));
  if (!next->rewards.empty()) _rewards->HandleReward(next->rewards);
  return true;
}

void DefaultEntityLevelProgressStrategy::ForceLevelUpToWithoutExpConsume(ILevelUpAbleEntity& entity,
                                                                         int32_t toLevel,
                                                                         std::optional<int32_t> from) {
  // The range must be worked out before SetLevel, because it starts at the current level if `from`
  // is missing.
  for (const MilestoneData* level : LevelsBetween(entity.levels(), from.value_or(entity.level()), toLevel))
    HandleSelfUpdates(entity, *level);
  entity.SetLevel(toLevel, true);
}

void DefaultEntityLevelProgressStrategy::HandleActions(ILevelUpAbleEntity& entity,
                                                       const MilestoneData& level) {
  if (!level.actions.empty() && _actions) _actions->HandleActions(entity.sourceIdent(), level.actions);
}

void DefaultEntityLevelProgressStrategy::HandleSelfUpdates(ILevelUpAbleEntity& entity,
                                                           const MilestoneData& level) {
  // Entities that aren't an IModifyAgent gain levels too, but have no permanent changes applied.
  auto* agent = dynamic_cast<buffs::IModifyAgent*>(&entity);
  if (agent && !level.update_self.empty() && _actions) _actions->HandleSelfUpdates(*agent, level.update_self);
}

bool DefaultEntityLevelProgressStrategy::MayReach(const MilestoneData& level) const {
  return level.reqs.empty() || _requirements->InstantCheckRequirements(level.reqs);
}

void BuildingEntityLevelProgressStrategy::ForceLevelUpToWithoutExpConsumeWithAddingActions(
    ILevelUpAbleEntity& entity, int32_t toLevel, std::optional<int32_t> from) {
  ForceLevelUpToWithoutExpConsume(entity, toLevel, from);
  // The level is already `toLevel` by now, so without `from` the range is empty. Callers that want
  // the actions must pass the old level.
  for (const MilestoneData* level : LevelsBetween(entity.levels(), from.value_or(entity.level()), toLevel))
    HandleActions(entity, *level);
}

}  // namespace economy
