/*
 * Combines a quest's server data with the goals that count its objectives, and reports when the
 * whole is complete or out of time. RegisterGaols creates the goals and listens to them; their
 * events lead to Recheck, which compares the old and new completion state and raises the matching
 * event. Scenario objectives bypass the goals and are read from the stash. The quest must be owned
 * by a shared_ptr before its events are raised, because they pass shared_from_this().
 */
#include "game/goals/quests/Quest.h"

#include <algorithm>
#include <cmath>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/container/LazyInjection.h"
#include "game/goals/quests/IQuestService.h"
#include "game/goals/quests/QuestsObjectivesGoalManager.h"
#include "game/rewards/IBattlePassManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

namespace {
const char* TextOf(bool value) { return value ? "True" : "False"; }
}  // namespace

Quest::Quest(QuestData data, QuestsObjectivesGoalManager& goalManager, ISchedulerService& scheduler,
             IServerTimeModel& serverTime)
    : _data(std::move(data)),
      _goalManager(goalManager),
      _schedulerService(scheduler),
      _serverTimeModel(serverTime) {}

void Quest::Dispose() {
  StopUpdateQuestProgress();
  // The map is emptied before the loop, so no goal can be found in it while the goals are being
  // unregistered, and a second Dispose has none left to unregister.
  for (const auto& [ident, goal] : std::exchange(_questsGoals, {})) _goalManager.UnRegisterGaol(*goal);
  _questsObjectives.Clear();
  if (hasTimer()) _schedulerService.ForceKillTimer(timerName());
}

// ---- the quest's properties

QuestType Quest::questType() const {
  if (type() == QuestData::Type::bounty_board) return QuestType::bountyBoard;
  if (type() != QuestData::Type::battle_pass)
    return _data.client.story_quest ? QuestType::story : QuestType::common;
  // This reads the registered objectives, so before RegisterGaols and after Dispose a battle pass
  // quest is never reported as battlePassMain.
  bool isMain = std::ranges::any_of(_questsObjectives, [](const auto& objective) {
    return IsBattlePassMainObjective(objective.value.type);
  });
  return isMain ? QuestType::battlePassMain : QuestType::battlePass;
}

bool Quest::showToPlayer() const {
  using enum QuestData::Type;
  return type() == task || type() == multi_task || type() == bounty_board || type() == battle_pass;
}

double Quest::lastUpdateTime() const {
  const int64_t* time = stash().Find(QuestConstants::LastUpdateTime);
  // Until a goal update has stored a time, the activation time stands in.
  return time ? double(*time) : activationTime();
}

const QuestObjective* Quest::firstObjective() const {
  return _questsObjectives.empty() ? nullptr : &_questsObjectives.front().value;
}

const QuestObjective* Quest::FindObjective(QuestObjective::Type type) const {
  for (const auto& [ident, objective] : _questsObjectives)
    if (objective.type == type) return &objective;
  return nullptr;
}

IGoal* Quest::firstGoal() const { return _questsGoals.empty() ? nullptr : _questsGoals.front().value.get(); }

std::string Quest::GetProgress() const {
  std::string lines;
  // Walks the server's objectives rather than the goals, so objectives without a goal are listed
  // too, with "/" or, for a scenario, True or False. A goal at 3 of 10 shows as "3/10".
  for (const QuestObjective& objective : _data.objectives) {
    const std::shared_ptr<IGoal>* goal = _questsGoals.Find(objective.ident);
    std::string progress = goal ? Format("{0}/{1}", (*goal)->currentProgress(), (*goal)->goal()) : "/";
    if (objective.type == QuestObjective::Type::scenario_ended)
      progress = TextOf(CheckScenarioObjectiveCompleted());
    lines += Format("{0} : {1}\n", objective.ident, progress);
  }
  return lines;
}

std::string Quest::ToString() const {
  return Format("id: {0}  type: {1} status: {2} progress: {3}", ident(), type(), TextOf(_completed),
                GetProgress());
}

// ---- the quest's goals

void Quest::RegisterGaols() {
  for (QuestObjective& objective : _data.objectives) {
    std::shared_ptr<IGoal> goal = _goalManager.RegisterGaol(ident(), objective);
    // An objective without a goal stays out of both maps. CheckCompleted then treats it as unmet,
    // unless it is a scenario objective.
    if (!goal) continue;
    if (!_questsGoals.TryAdd(objective.ident, goal)) {
      // Dispose only unregisters goals that are in the map, so a goal refused as a duplicate has
      // to be unregistered here.
      _goalManager.UnRegisterGaol(*goal);
      return CustomLog::LogError("duplicate objective with id " + objective.ident + " in quest " + ident());
    }
    _questsObjectives.Set(objective.ident, objective);
  }

  _completed = CheckFullQuestCompleted();
  // A quest that is already complete gets no handlers on its goals, so later goal events don't
  // reach it.
  if (_completed) {
    UpdateServerCompletionFlagIfNeed();
    NotificationFire();
    return onComplete.Raise(shared_from_this());
  }
  for (const auto& [ident, goal] : _questsGoals) {
    goal->onGoalAchieved.Add(this, &Quest::OnQuestProgressChanged);
    goal->onUpdated.Add(this, &Quest::OnGaolUpdated);
  }
}

void Quest::StopUpdateQuestProgress() {
  for (const auto& [ident, goal] : _questsGoals) {
    goal->onGoalAchieved.Remove(this, &Quest::OnQuestProgressChanged);
    goal->onUpdated.Remove(this, &Quest::OnGaolUpdated);
  }
}

bool Quest::CheckFullQuestCompleted() const {
  // A quest without objectives counts as complete, since all_of is true for an empty list.
  return std::ranges::all_of(_data.objectives,
                             [this](const QuestObjective& objective) { return CheckCompleted(objective); });
}

bool Quest::CheckCompleted(const QuestObjective& objective) const {
  // Checked before the goal lookup, because a scenario's end is recorded in the stash and needs no
  // goal.
  if (objective.type == QuestObjective::Type::scenario_ended) return CheckScenarioObjectiveCompleted();
  const std::shared_ptr<IGoal>* goal = _questsGoals.Find(objective.ident);
  if (!goal)
    CustomLog::LogError(Format("can not find gaol for objective {0} {1}", objective.ident, objective.type));
  return goal && (*goal)->achieved();
}

bool Quest::CheckScenarioObjectiveCompleted() const {
  const int64_t* ended = stash().Find(QuestConstants::ScenarioEnded);
  return ended && *ended == 1;
}

// ---- progress

void Quest::OnGaolUpdated(IGoal& goal) {
  // The time is stored before the recheck, so listeners of the quest's events already see the new
  // lastUpdateTime().
  LazyInjection<IQuestService>()->SetCustomQuestStash(ident(), QuestConstants::LastUpdateTime,
                                                      int64_t(_serverTimeModel.GetTime()));
  OnQuestProgressChanged(goal);
}

void Quest::OnQuestProgressChanged(IGoal&) { Recheck(true); }

void Quest::CompleteScenario() {
  // The stash must be set before Recheck, which reads this value to decide whether the scenario
  // objective is met.
  SetStash(QuestConstants::ScenarioEnded, 1);
  Recheck(false);
}

void Quest::Recheck(bool withNotifications) {
  // Holds the quest alive while listeners run, even if one of them drops the last other reference.
  QuestPtr self = shared_from_this();
  bool wasCompleted = std::exchange(_completed, CheckFullQuestCompleted());
  if (!_completed) return onProgressChanged.Raise(self);
  // Only the step from incomplete to complete goes further; a quest that stays complete raises
  // nothing. If progress falls again, the quest becomes incomplete, and meeting the objectives
  // once more raises onComplete again.
  if (wasCompleted) return;
  UpdateServerCompletionFlagIfNeed();
  if (withNotifications) NotificationFire();
  onComplete.Raise(self);
}

void Quest::UpdateServerCompletionFlagIfNeed() {
  if (!QuestCompletionHandlerHelper::NeedToSendCompletionFlag(*this)) return;
  // Handlers are removed before the server is asked, so further goal events can't change the
  // completion state or send the request again.
  StopUpdateQuestProgress();
  LazyInjection<IQuestService>()->CheckServerQuestObjectives(ident());
}

void Quest::NotificationFire() {
  // The flag is never reset, so a quest that becomes complete a second time doesn't notify again.
  if (std::exchange(_notificationsFired, true)) return;
  auto raise = [](std::string key, GameNotificationCheckFunc check) {
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        NewNotificationCommand{.pattern = std::move(key), .checkFunc = check});
  };
  // These conditions can overlap: a bounty board quest is shown to the player and so raises both
  // this notification and the next one.
  if (showToPlayer()) raise(NotificationHelper::GetNameForQuest(ident()), GameNotificationCheckFunc::Quest);
  if (questType() == QuestType::bountyBoard)
    raise(NotificationHelper::GetNameQuestReadyForClaimInBountyBoard(ident()),
          GameNotificationCheckFunc::BountyBoardHasCompletedQuest);
  if (questType() == QuestType::battlePassMain)
    LazyInjection<rewards::IBattlePassManager>()->TryFireCurrentDayRewardsNotifications();
}

// ---- the quest's end time

void Quest::StartTimerIfExist() {
  if (!hasTimer()) return;
  _expired = false;
  // An end time that has been reached expires the quest at once, without the scheduler: an end of
  // 100 at server time 100.4 compares 100 <= 100.
  if (end_time() <= std::trunc(_serverTimeModel.GetTime())) return OnEndTimerComplete(timerName());
  // The timer's name depends only on the quest's ident, so an earlier timer is removed before a
  // new one is registered under that name.
  _schedulerService.ForceKillTimer(timerName());
  _schedulerService.Register(timerName(), end_time(), activationTime(), {this, &Quest::OnEndTimerComplete});
}

void Quest::OnEndTimerComplete(const std::string&) {
  QuestPtr self = shared_from_this();
  _expired = true;
  onTimeOut.Raise(self);
  // Each listener is told once and must subscribe again to hear of a later timeout. `self` keeps
  // this member valid if a listener releases the quest.
  onTimeOut.Clear();
}

}  // namespace goals
