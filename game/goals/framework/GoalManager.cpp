/*
 * Routes trigger commands to goals. Each trigger class is bound to one GoalType at compile time,
 * and its command goes to the GoalTriggerHandler of that type, which finds the goals listening for
 * that class. Goals enter and leave through RegisterGoal and UnregisterGoal, which also call the
 * goal's own hooks.
 */
#include "game/goals/framework/GoalManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/goals/CustomerTriggers.h"
#include "core/commands/payloads/goals/FinishDungeonRunTrigger.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/goals/framework/Goal.h"
#include "game/goals/levels/LevelGoalManagers.h"
#include "libs/base/Text.h"

namespace goals {

GoalManager::GoalManager(IRKCommandDispatcher& dispatcher, IIoC& ioc) : _ioc(ioc) {
  dispatcher.onPreSync.Add(this, &GoalManager::OnPreSync);
}

// The fold expression adds one handler for each trigger class in the list.
template <GoalType goalType, class... Triggers>
void GoalManager::Bind(Handlers& on) {
  (on(&GoalManager::OnTrigger<goalType, Triggers>), ...);
}

// The GoalType here must match the one used in RegisterGoal. A goal for FillShowcaseActionTrigger,
// for example, hears nothing unless it is registered under Achievements.
void GoalManager::BindHandlers(Handlers& on) {
  Bind<GoalType::Default, ResourceValueChanged, ReagentValueChanged, PlayerChangedExpTrigger,
       PlayerAddExpTrigger, QuestPrestigeChangeTrigger, FreeSlotTrigger, SkillTreeChangedLevelTrigger,
       CustomerActionTrigger, CustomerTransactionCompleteTrigger, QuestDealTransactionCompleteTrigger,
       InvItemsCountTrigger, MapExtendCompleteTrigger, PlacedMapItemsChangedTrigger,
       MapItemLevelChangedTrigger, HeroHireTransactionCompleteTrigger, HeroLevelChangedTrigger,
       HeroAddPerkTrigger, FinishDungeonRunTrigger, DungeonsCheckPassTrigger, BuildingUnlockTrigger,
       BuildingChangedLevelTrigger, QuestInvestCountTrigger, TownDefenceFinishedTotalTrigger,
       QuestObjectiveGuildJoinTrigger, RunnerWinEncounterTrigger, RunnerWinBossTrigger,
       StartGameSessionGoalTrigger, BattlePassCoinCollectedTrigger, BattlePassDayFinishedTrigger,
       BattlePassDayRewardClaimTrigger>(on);
  Bind<GoalType::DungeonRunComplete, CharacterExpTrigger, DungeonExpTrigger>(on);
  Bind<GoalType::Achievements, FillShowcaseActionTrigger, SpecialGuildLogTrigger>(on);
}

GoalTriggerHandler& GoalManager::HandlerOf(GoalType goalType) {
  // The enumeration value is used directly as an index, so anything from 3 upwards throws instead
  // of reading past the array.
  if (size_t(goalType) >= _goalHandlers.size())
    throw ArgumentError(Format("can not find handler for goal type {0}", goalType), "goalType");
  return _goalHandlers[size_t(goalType)];
}

std::shared_ptr<IGoal> GoalManager::RegisterGoal(GoalType goalType, std::shared_ptr<GoalBase> goal) {
  // Finding the handler first means that an invalid type throws before any hook of the goal has
  // run.
  GoalTriggerHandler& handler = HandlerOf(goalType);
  goal->OnRegistered();
  // A goal that is already achieved raises onGoalAchieved here, before the caller gets its pointer
  // back, so listeners must be added before registration. The goal joins the handler only
  // afterwards.
  goal->UpdateState();
  handler.RegisterGoal(goal);
  // The handler keeps just a weak pointer, so the caller must hold this one for as long as the
  // goal should hear triggers.
  return goal;
}

void GoalManager::UnregisterGoal(GoalType goalType, IGoal& goal) {
  // Throws std::bad_cast if the goal isn't derived from GoalBase.
  auto& known = dynamic_cast<GoalBase&>(goal);
  // OnUnregistered runs only if the goal was found under this type, so a second call doesn't
  // repeat it.
  if (HandlerOf(goalType).UnregisterGoal(known)) known.OnUnregistered();
}

void GoalManager::OnPreSync() { CreateLevelGoalManagers(_ioc); }

}  // namespace goals
