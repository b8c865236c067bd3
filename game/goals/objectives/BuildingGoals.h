#pragma once

#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/goals/objectives/ObjectiveGoal.h"

// Goals of quest objectives about the shop's furniture and the town's buildings.
namespace goals {

// Counts the pieces of furniture that the objective's filters select.
class QuestPlaceMapItemGoal final : public ObjectiveGoal<PlacedMapItemsChangedTrigger> {
 public:
  using ObjectiveGoal::ObjectiveGoal;

  static int32_t CalculateCurrentProgress(const QuestObjective& objective);

 private:
  void UpdateCurrentProgress(const PlacedMapItemsChangedTrigger&) override {
    SetProgress(CalculateCurrentProgress(objective()));
  }
};

// The progress is the highest level among the player's furniture of one kind.
class QuestMapItemMinLevelGoal final : public ObjectiveGoal<MapItemLevelChangedTrigger> {
 public:
  using ObjectiveGoal::ObjectiveGoal;

  static int32_t CalculateCurrentProgress(const QuestObjective& objective);

 private:
  bool CanBeUpdateBy(const MapItemLevelChangedTrigger& trigger) const override;
  void UpdateCurrentProgress(const MapItemLevelChangedTrigger&) override {
    SetProgress(CalculateCurrentProgress(objective()));
  }
};

// Some buildings are unlocked without a BuildingUnlockTrigger, so the goal also checks in every frame.
class BuildingUnlockGoal final : public TickingGoal<BuildingUnlockTrigger> {
 public:
  using TickingGoal::TickingGoal;

  static int32_t CalculateCurrentProgress(const QuestObjective& objective);

 private:
  bool CanBeUpdateBy(const BuildingUnlockTrigger& trigger) const override {
    return trigger.buildingId == objective().item;
  }
  void UpdateCurrentProgress(const BuildingUnlockTrigger&) override { SetProgress(1); }
  void TickTack() override;
};

class TownBuildingMinLevelGoal final : public ObjectiveGoal<BuildingChangedLevelTrigger> {
 public:
  using ObjectiveGoal::ObjectiveGoal;

  static int32_t CalculateCurrentProgress(const QuestObjective& objective);

 private:
  bool CanBeUpdateBy(const BuildingChangedLevelTrigger& trigger) const override {
    return trigger.buildingId == objective().item;
  }
  void UpdateCurrentProgress(const BuildingChangedLevelTrigger& trigger) override {
    SetProgress(trigger.newLevel);
  }
};

}  // namespace goals
