#pragma once

#include "core/commands/payloads/goals/FinishDungeonRunTrigger.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/goals/objectives/ObjectiveGoal.h"

// Goals of quest objectives about heroes and dungeon runs.
namespace goals {

class QuestHeroesMinLevelCount final : public Goal<HeroLevelChangedTrigger> {
 public:
  QuestHeroesMinLevelCount(const GoalRequirements& requirements, int32_t level)
      : Goal(requirements), _level(level) {}

 private:
  void UpdateCurrentProgress(const HeroLevelChangedTrigger& trigger) override;

  int32_t _level;
};

// A goal for dungeon runs. The objective's filter "ident" lists the dungeons that count. Without this filter,
// all dungeons count.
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

// Counts each character who comes back from a dungeon run.
class QuestDungeonRunCollectCharacterGoal final : public QuestDungeonRunReturnGoal {
 public:
  using QuestDungeonRunReturnGoal::QuestDungeonRunReturnGoal;

 private:
  void UpdateCurrentProgress(const FinishDungeonRunTrigger& trigger) override {
    AddProgress(int64_t(trigger.run.team.characters.size()));
  }
};

// Counts the skill checks that heroes have passed in dungeons. The progress never exceeds the target.
class DungeonsCheckPassGoal final : public Goal<DungeonsCheckPassTrigger> {
 public:
  using Goal::Goal;

 private:
  void UpdateCurrentProgress(const DungeonsCheckPassTrigger& trigger) override;
};

}  // namespace goals
