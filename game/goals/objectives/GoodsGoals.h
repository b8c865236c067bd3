#pragma once

#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/goals/objectives/ObjectiveGoal.h"
#include "game/inventory/goods/InventoryFilter.h"

// Goals of quest objectives about crafting, talents and the inventory.
namespace goals {

// A goal for crafting goods that match the filter. Crafted reagents don't count.
class CraftItemGoalBase : public Goal<FreeSlotTrigger> {
 public:
  explicit CraftItemGoalBase(const CraftItemGoalRequirements& requirements)
      : Goal(requirements), _filter(requirements.inventoryItemRawFilter) {}

 private:
  bool CanBeUpdateBy(const FreeSlotTrigger& trigger) const final;

  inventory::InventoryFilter _filter;
};

class CraftItemAmountGaol final : public CraftItemGoalBase {
 public:
  using CraftItemGoalBase::CraftItemGoalBase;

 private:
  void UpdateCurrentProgress(const FreeSlotTrigger& trigger) override { AddProgress(trigger.amount); }
};

class CraftItemSoftPriceGaol final : public CraftItemGoalBase {
 public:
  using CraftItemGoalBase::CraftItemGoalBase;

 private:
  void UpdateCurrentProgress(const FreeSlotTrigger& trigger) override;
};

// Counts the levels of talents in one tree or, if `treeIdent` is empty, in all trees.
class SkillTreeLevelGoal final : public Goal<SkillTreeChangedLevelTrigger> {
 public:
  SkillTreeLevelGoal(std::string treeIdent, const GoalRequirements& requirements)
      : Goal(requirements), _treeIdent(std::move(treeIdent)) {}

  static std::string ExtractTreeIdent(const QuestObjective& objective) { return FirstIdentOf(objective); }
  static int32_t CalculateCurrentProgress(std::string_view treeIdent);

 private:
  bool CanBeUpdateBy(const SkillTreeChangedLevelTrigger& trigger) const override {
    return _treeIdent.empty() || trigger.tree == _treeIdent;
  }
  void UpdateCurrentProgress(const SkillTreeChangedLevelTrigger& trigger) override {
    AddProgress(trigger.delta);
  }
  void OnAchieved() override;

  std::string _treeIdent;
};

class InvItemsCountGoal final : public Goal<InvItemsCountTrigger> {
 public:
  using Goal::Goal;

 private:
  void UpdateCurrentProgress(const InvItemsCountTrigger& trigger) override;

  int64_t _lastFrame = -1;  // the frame of the last count: the goods are counted at most once per frame
};

// The progress is the number of goods in the inventory that match the objective's filters. It must be more
// (GoalStrategy::more) or less (GoalStrategy::less) than the target.
class InvItemsWithSelectedRarityCountGoal final : public TickingGoal<InvItemsCountTrigger> {
 public:
  InvItemsWithSelectedRarityCountGoal(const QuestObjectiveGaolRequirements& requirements,
                                      GoalStrategy strategy);

  static int32_t CalculateCurrentProgress(const QuestObjective& objective);

 private:
  static constexpr double RecountPeriod = 1;  // seconds

  void UpdateCurrentProgress(const InvItemsCountTrigger& trigger) override;
  void TickTack() override;

  double _lastTime;
  int64_t _lastFrame = -1;
};

}  // namespace goals
