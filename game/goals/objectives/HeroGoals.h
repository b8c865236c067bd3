#pragma once

#include "core/commands/payloads/goals/FinishDungeonRunTrigger.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/goals/objectives/ObjectiveGoal.h"

// Goals of objectives about heroes and their runs.
namespace goals {

// Counts the heroes who have at least a given level.
class QuestHeroesMinLevelCount final : public Goal<HeroLevelChangedTrigger> {
 public:
  QuestHeroesMinLevelCount(const GoalRequirements& requirements, int32_t level)
      : Goal(requirements), _level(level) {}

 private:
  void UpdateCurrentProgress(const HeroLevelChangedTrigger& trigger) override;

  int32_t _level;
};

// Counts runs in the dungeons that are named by the filter "ident" or, without it, in all dungeons.
class QuestDungeonRunReturnGoal : public ObjectiveGoal<FinishDungeonRunTrigger> {
 public:
  using ObjectiveGoal::ObjectiveGoal;

 private:
  bool CanBeUpdateBy(const FinishDungeonRunTrigger& trigger) const final;
};

class QuestDungeonRunWinGoal final : public QuestDungeonRunReturnGoal {
 public:
  using QuestDungeonRunReturnGoal::QuestDungeonRunReturnGoal;

 private:
  void UpdateCurrentProgress(const FinishDungeonRunTrigger&) override { AddProgress(1); }
};

// Counts each character who comes back from a run.
class QuestDungeonRunCollectCharacterGoal final : public QuestDungeonRunReturnGoal {
 public:
  using QuestDungeonRunReturnGoal::QuestDungeonRunReturnGoal;

 private:
  void UpdateCurrentProgress(const FinishDungeonRunTrigger& trigger) override {
    AddProgress(int64_t(trigger.run.team.characters.size()));
  }
};

// Counts the checks that were passed in runs, at most up to the target.
class DungeonsCheckPassGoal final : public Goal<DungeonsCheckPassTrigger> {
 public:
  using Goal::Goal;

 private:
  void UpdateCurrentProgress(const DungeonsCheckPassTrigger& trigger) override;
};

}  // namespace goals
