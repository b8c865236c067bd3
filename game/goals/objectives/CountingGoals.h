/*
 * Provides two goal templates that need nothing but their trigger: one adds 1 for each trigger,
 * the other adds a number that the trigger carries. Neither looks at the player's state or
 * overrides CanBeUpdateBy, so conditions on the trigger need a class of their own. A new goal of
 * this sort is just another alias.
 */
#pragma once

#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/goals/framework/Goal.h"

// Goals that count one kind of event, or add up its values.
namespace goals {

// The trigger's content is ignored.
template <class Trigger>
class CountingGoal final : public Goal<Trigger> {
 public:
  using Goal<Trigger>::Goal;

 private:
  void UpdateCurrentProgress(const Trigger&) override { this->AddProgress(1); }
};

using HireHeroGoal = CountingGoal<HeroHireTransactionCompleteTrigger>;
using HeroesAddPerkGoal = CountingGoal<HeroAddPerkTrigger>;
using MapExtendItemGaol = CountingGoal<MapExtendCompleteTrigger>;
using QuestObjectiveGuildJoinGoal = CountingGoal<QuestObjectiveGuildJoinTrigger>;
using StartGameSessionTotalGoal = CountingGoal<StartGameSessionGoalTrigger>;
using RunnerWinEncountersGoal = CountingGoal<RunnerWinEncounterTrigger>;
using RunnerWinBossesGoal = CountingGoal<RunnerWinBossTrigger>;

// The second argument names the field to add up and must be an int32_t member of the trigger
// itself. Triggers with 5 and 3 in that field add 8 in total, where a CountingGoal would add 2.
template <class Trigger, int32_t Trigger::* amount>
class SummingGoal final : public Goal<Trigger> {
 public:
  using Goal<Trigger>::Goal;

 private:
  void UpdateCurrentProgress(const Trigger& trigger) override { this->AddProgress(trigger.*amount); }
};

using QuestPrestigeGoal = SummingGoal<QuestPrestigeChangeTrigger, &QuestPrestigeChangeTrigger::value>;
using QuestInvestCountGoal = SummingGoal<QuestInvestCountTrigger, &QuestInvestCountTrigger::value>;
using TownDefenceFinishTotalGoal =
    SummingGoal<TownDefenceFinishedTotalTrigger, &TownDefenceFinishedTotalTrigger::value>;
using CollectBattlePassCoinsGoal =
    SummingGoal<BattlePassCoinCollectedTrigger, &BattlePassCoinCollectedTrigger::diffValue>;

}  // namespace goals
