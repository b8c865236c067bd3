#pragma once

#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/goals/objectives/ObjectiveGoal.h"
#include "game/player/industries/ResourceFactoryFilter.h"

// These goals count the progress of quest objectives about resources, experience and the battle pass.
namespace goals {

class CollectResourceGoal final : public ObjectiveGoal<ResourceValueChanged> {
 public:
  using ObjectiveGoal::ObjectiveGoal;

 private:
  bool CanBeUpdateBy(const ResourceValueChanged& trigger) const override;
  void UpdateCurrentProgress(const ResourceValueChanged& trigger) override;

  player::ResourceFactoryFilter _filter{objective().filters};
};

class CollectReagentGoal final : public ObjectiveGoal<ReagentValueChanged> {
 public:
  using ObjectiveGoal::ObjectiveGoal;

 private:
  bool CanBeUpdateBy(const ReagentValueChanged& trigger) const override;
  void UpdateCurrentProgress(const ReagentValueChanged& trigger) override;

  std::string _reagentIdent = FirstIdentOf(objective());
};

// Adds up the experience that the player gains. A new level doesn't reset this sum.
class PlayerExpProgressGaol final : public Goal<PlayerChangedExpTrigger> {
 public:
  using Goal::Goal;

 private:
  bool CanBeUpdateBy(const PlayerChangedExpTrigger& trigger) const override { return trigger.deltaExp > 0; }
  void UpdateCurrentProgress(const PlayerChangedExpTrigger& trigger) override {
    AddProgress(trigger.deltaExp);
  }
};

class CollectBattlePassDaysGoal final : public Goal<BattlePassDayFinishedTrigger> {
 public:
  using Goal::Goal;

 private:
  void UpdateCurrentProgress(const BattlePassDayFinishedTrigger& trigger) override;
};

// The objective's `item` is the track of the battle pass: "free", "premium" or "any".
class BattlePassDayRewardClaimGoal final : public ObjectiveGoal<BattlePassDayRewardClaimTrigger> {
 public:
  using ObjectiveGoal::ObjectiveGoal;

  // Sets `objectiveType` to the battle pass's track that counts: the objective's `item`, or "free" if that is
  // empty or unknown.
  static int32_t CalculateCurrentProgress(const QuestObjective& objective, std::string& objectiveType);

 private:
  bool CanBeUpdateBy(const BattlePassDayRewardClaimTrigger& trigger) const override;
  void UpdateCurrentProgress(const BattlePassDayRewardClaimTrigger&) override { AddProgress(1); }
};

}  // namespace goals
