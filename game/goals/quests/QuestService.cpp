/*
 * Keeps the client's running quests in step with the server: messages add, complete or remove
 * them, and the player's actions go back as commands. AddQuest puts a quest into _quests, and
 * Follow connects its goals, timer, customer and script. To be claimed, a quest passes through
 * TryCompleteQuest, which queues it, then OnTick, Claim and CountDownRewards, until
 * SendCompleteQuest removes it after the last reward. Quests without room for their rewards wait
 * in _questsWithoutRoom. Listeners and delays can outlast a quest, so code that runs after them
 * asks Holds or looks the quest up again.
 */
#include "game/goals/quests/QuestService.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/goals/CustomerTriggers.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/commands/payloads/quests/QuestDealWrapper.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/Instructions.h"
#include "game/customers/models/CustomerModels.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/goals/quests/MilestoneController.h"
#include "game/player/requirements/IRequirementService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {
namespace {

// Seconds to wait before a message about a quest, so that the action that completed it arrives first.
constexpr double SendDelay = 0.1;

// Takes work by value, because the coroutine goes on after the caller has returned and a reference
// could dangle by then.
Routine Delayed(Delegate<> work) {
  co_yield WaitSeconds(SendDelay);
  work();
}

}  // namespace

QuestService::QuestService(IRKCommandServer& server, IRKCommandDispatcher& dispatcher,
                           QuestsObjectivesGoalManager& goalManager, economy::IRewardTaskService& rewardTasks,
                           IHomeThreadHelper& homeThread, IServerTimeModel& serverTime,
                           ISchedulerService& scheduler)
    : _server(server),
      _dispatcher(dispatcher),
      _goalManager(goalManager),
      _rewardTaskService(rewardTasks),
      _homeThreadHelper(homeThread),
      _serverTimeModel(serverTime),
      _schedulerService(scheduler) {
  // These two events drive claiming: a tick starts the queued claims, and a handled reward brings
  // its quest closer to its end.
  homeThread.OnTick.Add(this, &QuestService::OnTick);
  rewardTasks.onRewardHandled.Add(this, &QuestService::OnRewardHandled);
}

void QuestService::OnReConnect() {
  // The map is emptied before the quests are disposed, so a handler that runs during Dispose no
  // longer finds them here.
  for (const auto& [ident, entry] : std::exchange(_quests, {})) entry.quest->Dispose();
  _questsAwaitingCompletion.clear();
  _questsWithoutRoom.clear();
  _completedQuests.clear();
}

void QuestService::Soon(std::function<void()> work) {
  _homeThreadHelper.ExecuteCoroutine(Delayed({this, std::move(work)}));
}

// ---- the list of quests

std::vector<QuestPtr> QuestService::GetQuests() const {
  // The result is a copy, so a caller can remove quests while going through it, as SyncQuest does.
  std::vector<QuestPtr> quests;
  for (const auto& [ident, entry] : _quests) quests.push_back(entry.quest);
  return quests;
}

QuestPtr QuestService::GetQuest(std::string_view ident) const {
  const Entry* entry = _quests.Find(ident);
  return entry ? entry->quest : nullptr;
}

QuestPtr QuestService::GetOrComplain(std::string_view ident) const {
  QuestPtr quest = GetQuest(ident);
  if (!quest) CustomLog::LogError(Format("quest {0} not found", ident));
  return quest;
}

QuestPtr QuestService::GetCompletedBountyQuest() const {
  // A claimed quest stays in _quests until its rewards are given, so IsClaimed keeps it from being
  // offered again.
  for (const QuestPtr& quest : GetQuests())
    if (quest->completed() && quest->questType() == QuestType::bountyBoard && !IsClaimed(quest)) return quest;
  return nullptr;
}

bool QuestService::IsQuestCompleted(std::string_view ident) const {
  QuestPtr quest = GetQuest(ident);
  // A held quest decides for itself, even if its ident is also in _completedQuests.
  return quest ? quest->completed() : _completedQuests.contains(ident);
}

bool QuestService::HasQuestWithTag(std::string_view tag) const {
  return std::ranges::any_of(
      _quests, [&](const auto& entry) { return std::ranges::count(entry.value.quest->tags(), tag) > 0; });
}

// ---- messages from the server

void QuestService::BindHandlers(Handlers& on) {
  on(&QuestService::SyncQuest);
  on(&QuestService::SyncCompletedQuest);
  on(&QuestService::ActivateQuest);
  on(&QuestService::QuestCompleted);
  on(&QuestService::RemoveQuests);
  on(&QuestService::OnUpdateObjectivePassDayCheck);
}

void QuestService::SyncQuest(const RKGameSyncQuestCommand& command) {
  for (const auto& [ident, data] : command.quests) AddQuest(data);
  for (const QuestPtr& quest : GetQuests()) {
    // Cancelling a quest runs listeners that may remove others, so this copy of the list can be
    // out of date. Completed quests are spared even if their time is over, because their rewards
    // can still be claimed.
    if (!Holds(quest) || !quest->expired() || quest->completed()) continue;
    SendCancelQuest(quest);
    CustomLog::LogDebug(Format("cancel expired quest:: {0} status:: False", quest->ident()));
  }
}

void QuestService::SyncCompletedQuest(const RKGameSyncCompletedQuestCommand& command) {
  _completedQuests.insert(command.completed_quests.begin(), command.completed_quests.end());
}

void QuestService::ActivateQuest(const RKGameActivateQuest& command) {
  for (const auto& [ident, data] : command.quests) {
    // The quest runs again, so it no longer counts as completed and claimed; otherwise
    // NeedToSendCompletionFlag would return false for it.
    _completedQuests.erase(data.ident);
    // Not null even for a duplicate, because AddQuest then returns the quest that is already held.
    QuestPtr quest = AddQuest(data);
    if (quest->showToPlayer())
      _dispatcher.DispatchCommand(
          NewNotificationCommand{.pattern = NotificationHelper::GetNameForQuest(data.ident),
                                 .checkFunc = GameNotificationCheckFunc::Quest});
    onQuestActivated.Raise(quest);
  }
}

void QuestService::QuestCompleted(const RKGameQuestCompleted& command) {
  // Noted before the event is raised, so that listeners get true from IsQuestCompleted although
  // the quest is gone.
  _completedQuests.insert(command.id);
  // Does nothing if SendCompleteQuest has already removed the quest.
  DisposeAndRemoveQuest(command.id);
  onQuestCompleted.Raise(command.id);
}

void QuestService::RemoveQuests(const RKGameRemoveQuests& command) {
  // The server ends the quest itself, so no cancel command goes back, unlike in SendCancelQuest.
  if (QuestPtr quest = GetQuest(command.data.quest_id)) CallOff(quest);
}

void QuestService::OnUpdateObjectivePassDayCheck(const RKGameQuestUpdateObjectivePassDayCheck& command) {
  _dispatcher.DispatchCommand(BattlePassCoinCollectedTrigger{.diffValue = command.count});
}

// ---- new quests

QuestPtr QuestService::AddQuest(const QuestData& data) {
  auto quest = std::make_shared<Quest>(data, _goalManager, _schedulerService, _serverTimeModel);
  // A duplicate ident leaves the held quest and its progress untouched, and the new object is
  // dropped.
  if (!_quests.TryAdd(data.ident, {quest})) {
    CustomLog::LogError("Quest " + data.ident + " already been added");
    return GetQuest(data.ident);
  }
  // If Follow throws, the quest stays in the list and the caller can go on with its next quest.
  CatchAndLog("a new quest", [&] { Follow(quest); });
  return quest;
}

void QuestService::Follow(const QuestPtr& quest) {
  // The goals are registered before the handlers are added, so OnCompleteQuest doesn't hear of a
  // quest that is complete from the start. That is why completed() is checked below.
  quest->RegisterGaols();
  quest->StartTimerIfExist();
  if (quest->rewardsClaimed()) return SendCompleteQuest(quest);
  // If there is no room, TryAutoComplete puts the quest on the waiting list, and it is followed
  // like the others.
  if (quest->completed() && quest->claimsItself() && TryAutoComplete(quest))
    return CustomLog::LogError("Emergency complete quest: " + quest->ident());

  quest->onComplete.Add(this, &QuestService::OnCompleteQuest);
  quest->onProgressChanged.Add(this, &QuestService::OnChangeProgress);
  quest->onTimeOut.Add(this, &QuestService::OnTimeOut);
  for (auto type : {QuestObjective::Type::customer_buy_item, QuestObjective::Type::customer_sell_item})
    if (const QuestObjective* deal = quest->FindObjective(type)) CreateQuestCustomerModel(*quest, *deal);
  StartQuestScenario(quest);
}

void QuestService::CreateQuestCustomerModel(Quest& quest, const QuestObjective& objective) {
  const std::vector<Reward>& rewards = quest.rewards();
  auto isEnergy = [](const Reward& reward) { return reward.item == "energy"; };
  // The target has one place for a reward and one for energy, so the first reward of each kind is
  // used. Rewards of 5 energy and 1 sword give energy 5 and the sword as the reward.
  RKCustomerData::QuestDealTarget target{.objective = objective};
  if (auto reward = std::ranges::find_if_not(rewards, isEnergy); reward != rewards.end())
    target.reward = *reward;
  if (auto energy = std::ranges::find_if(rewards, isEnergy); energy != rewards.end())
    target.energy = energy->count;

  RKCustomerData record{.type = CustomerType::quest};
  record.target = std::move(target);
  quest.SetQuestCustomer(std::make_shared<customers::QuestGiverModel>(std::move(record)));
}

// ---- progress

void QuestService::OnChangeProgress(const QuestPtr& quest) {
  if (!Holds(quest)) return CustomLog::LogError("can not find quest " + quest->ident() + " to complete it");
  onQuestProgressChanged.Raise(quest);
}

void QuestService::OnCompleteQuest(const QuestPtr& quest) {
  if (!Holds(quest)) return;
  // Copied, because listeners of the event below may remove the entry, while the success segment
  // still needs the context and milestones.
  Story story = _quests.At(quest->ident()).story;
  onQuestStatusChanged.Raise(quest);
  if (quest->claimsItself() && !IsClaimed(quest)) TryAutoComplete(quest);
  EndStory(story, *quest, ScenarioSegmentType::success);
}

void QuestService::CheckServerQuestObjectives(std::string_view ident) {
  if (!GetOrComplain(ident)) return;
  // The ident is copied into a string, since the view may not outlive the delay.
  Soon([this, ident = std::string(ident)] {
    _server.SendCommandToServer(RKGameQuestCheckObjectives{.quest_id = ident});
  });
}

void QuestService::SendQuestDeal(const std::string& questIdent, const QuestDealWrapper& deal,
                                 Delegate<bool> onAnswer) {
  // Builds the callback for one of the two outcomes. The objective is captured by value, because
  // the callback can run after this function has returned.
  auto tell = [&](bool isSuccess) -> Delegate<const RKGameQuestDeal&> {
    return {
        this, [this, isSuccess, onAnswer, objective = deal.objective()](const RKGameQuestDeal& deal) {
          onAnswer(isSuccess);
          _dispatcher.DispatchCommand(QuestDealTransactionCompleteTrigger{
              .questIdent = deal.quest_id, .isTransactionSuccess = isSuccess, .questObjective = objective});
          // OnTimeOut holds back while the purchase is under way, so a quest whose time ran out
          // meanwhile gets its cancellation here.
          if (QuestPtr quest = GetQuest(deal.quest_id); quest && quest->expired()) OnTimeOut(quest);
        }};
  };
  // OnTimeOut asks for the purchase under this same key, so both places must build it alike.
  _purchases->Send("quest/" + questIdent, deal.refund, RKGameQuestDeal{.quest_id = questIdent},
                   {.onCommit = tell(true), .onRollback = tell(false)});
}

void QuestService::SetCustomQuestStash(const std::string& questIdent, const std::string& stashKey,
                                       int64_t value) {
  QuestPtr quest = GetQuest(questIdent);
  if (!quest) return CustomLog::LogError("can not find quest with ident " + questIdent);
  // Written at once, without waiting for the server's answer as SetStash does.
  quest->SetStash(stashKey, value);
  _server.SendTransactionToServer(
      RKGameQuestSetToStash{.quest_id = questIdent, .key = stashKey, .value = value},
      {.ifRefused = IfRefused::playOn});
}

// ---- claiming rewards

bool QuestService::IsClaimed(const QuestPtr& quest) const {
  // OnTick sets the flag; between TryCompleteQuest and that tick, the queue is the sole sign of
  // the claim.
  return quest->rewardsClaimed() || std::ranges::count(_questsAwaitingCompletion, quest) > 0;
}

// True means that the claim is queued, not that rewards were given. On false, errorContext tells
// of open objectives or missing room; it is empty if the quest is unknown or if nothing but an
// earlier claim stands in the way.
bool QuestService::TryCompleteQuest(std::string_view ident, QuestCompletionError& errorContext) {
  errorContext.reset();
  QuestPtr quest = GetOrComplain(ident);
  if (!quest || !QuestCompletionHandlerHelper::CanHandleQuestCompletion(*quest, errorContext) ||
      IsClaimed(quest))
    return false;
  _questsAwaitingCompletion.push_back(quest);
  _dispatcher.DispatchCommand(DisposeNotificationCommand{
      .pattern = NotificationHelper::GetNameQuestReadyForClaimInBountyBoard(ident)});
  return true;
}

// The callers pass completed quests, so a refusal normally means lack of room. The player is
// warned here, and OnTick then tries again without a warning.
bool QuestService::TryAutoComplete(const QuestPtr& quest) {
  QuestCompletionError error;
  if (TryCompleteQuest(quest->ident(), error)) return true;
  QuestCompletionHandlerHelper::ShowWarning(error);
  _questsWithoutRoom.push_back(quest);
  return false;
}

// First tries again to claim the quests for whose rewards there was no room.
void QuestService::OnTick() {
  // A quest leaves the list when it is gone, claimed or now queued. If it is listed twice,
  // IsClaimed drops the second copy after the first is queued.
  std::erase_if(_questsWithoutRoom, [this](const QuestPtr& quest) {
    QuestCompletionError error;
    return !Holds(quest) || IsClaimed(quest) || TryCompleteQuest(quest->ident(), error);
  });
  // The queue is emptied first, so quests that are queued while these are handled wait for the
  // next tick.
  std::vector<QuestPtr> due = std::exchange(_questsAwaitingCompletion, {});
  // All are marked before the first claim starts, because they have left the queue and IsClaimed
  // would otherwise be false for those still to come.
  for (const QuestPtr& quest : due) quest->SetRewardsClaimed();
  // An earlier claim may have led to the removal of a later quest, and a failure in one claim must
  // not stop the rest.
  for (const QuestPtr& quest : due)
    if (Holds(quest)) CatchAndLog("the claim of a quest", [&] { Claim(quest); });
}

void QuestService::Claim(const QuestPtr& quest) {
  const std::string& ident = quest->ident();
  _server.SendCommandToServer(RKGameQuestClaimRewards{.quest_id = ident});

  // The quest ends when pendingRewards, the count of rewards that aren't given yet, falls to 0. It starts at
  // 1, so that this can't happen during the loop. Requirements are checked just before each reward is given,
  // because earlier rewards may change the result.
  _quests.At(ident).pendingRewards = 1;
  for (const Reward& reward : quest->rewards()) {
    // A reward whose requirements aren't met isn't counted either, or the quest would wait for it
    // endlessly.
    if (!LazyInjection<player::IRequirementService>()->InstantCheckRequirements(reward.reqs)) continue;
    // Handling an earlier reward may have removed the quest, and then there is no entry to count
    // in; the remaining rewards are still handed out.
    if (Holds(quest)) ++_quests.At(ident).pendingRewards;
    _rewardTaskService.HandleReward(reward, {.type = economy::RewardTaskType::Quest, .data = ident});
  }
  // Takes back the initial 1. With two rewards that are handled at once, the count goes 1, 2, 1,
  // 2, 1 and now 0. Without rewards the quest ends here straight away. Rewards that take longer
  // are counted down by OnRewardHandled.
  CountDownRewards(ident);
}

void QuestService::OnRewardHandled(const economy::SharedReward&, const economy::RewardTaskContext& context) {
  // This form of any_cast gives null for other contents instead of throwing.
  const auto* ident = std::any_cast<std::string>(&context.data);
  if (context.type == economy::RewardTaskType::Quest && ident) CountDownRewards(*ident);
}

void QuestService::CountDownRewards(const std::string& ident) {
  QuestPtr quest = GetOrComplain(ident);
  if (!quest) return;
  int32_t& pending = _quests.At(ident).pendingRewards;
  // Keeps a surplus report from taking the count below 0.
  if (pending == 0) return CustomLog::LogError("_pendingQuests " + ident + " not found");
  // pending refers into _quests, and SendCompleteQuest may remove that entry, so nothing may read
  // it afterwards.
  if (--pending == 0) SendCompleteQuest(quest);
}

// ---- the end of quests

void QuestService::SendCompleteQuest(const QuestPtr& quest) {
  // The captured pointer keeps the quest alive during a delay, but it may have been removed or
  // replaced by then, hence the check.
  auto finish = [this, quest] {
    if (!Holds(quest)) return;
    _server.SendCommandToServer(RKGameQuestComplete{.quest_id = quest->ident()});
    DisposeAndRemoveQuest(quest->ident());
  };
  if (quest->autoComplete())
    Soon(finish);
  else
    finish();
}

// Cancels the quest if it isn't complete. If the player has paid for the quest's deal, this must wait for the
// server's answer, after which this function is called again.
void QuestService::OnTimeOut(const QuestPtr& quest) {
  if (!quest->completed() && !_purchases->isUnderWay("quest/" + quest->ident())) CancelQuest(quest->ident());
}

void QuestService::CancelQuest(std::string_view ident) {
  if (QuestPtr quest = GetOrComplain(ident)) SendCancelQuest(quest);
}

void QuestService::SendCancelQuest(const QuestPtr& quest) {
  // A refused cancellation leaves the quest in the list, even if its time is over.
  if (!quest->isCancelable())
    return CustomLog::LogError("quest \"" + quest->ident() + "\" is not cancelable");
  _server.SendCommandToServer(RKGameQuestCancel{.quest_id = quest->ident()});
  CallOff(quest);
}

// The quest must still be in _quests. The caller must hold a pointer of its own, because a
// reference to the one in the entry would dangle after the removal.
void QuestService::CallOff(const QuestPtr& quest) {
  Story story = _quests.At(quest->ident()).story;
  DisposeAndRemoveQuest(quest->ident());
  onQuestCanceled.Raise(quest);
  EndStory(story, *quest, ScenarioSegmentType::fail);
  quest->OnCancelQuest();
}

void QuestService::DisposeAndRemoveQuest(const std::string& ident) {
  Entry* known = _quests.Find(ident);
  if (!known) return;
  // Moved out, so that the quest lives until Dispose has run. From here on its own ident is used,
  // because the parameter might refer to a string that goes with the entry.
  Entry entry = std::move(*known);
  _quests.Remove(entry.quest->ident());
  _dispatcher.DispatchCommand(
      DisposeNotificationCommand{.pattern = NotificationHelper::GetNameForQuest(entry.quest->ident())});
  entry.quest->Dispose();
}

// ---- scripts

void QuestService::StartQuestScenario(const QuestPtr& quest) {
  if (quest->scenario().empty()) return;
  Story story{std::make_shared<ScenarioContext>(), std::make_shared<MilestoneController>(*quest)};
  story.context->Set(QuestConstants::QuestIdent, quest);
  // Connected before the script starts, so that a milestone set in its first steps isn't missed.
  story.milestones->SetQuestStash.Add(this, &QuestService::SetStash);

  std::shared_ptr<IScenario> scenario = _scenarioService->PlayScenario(
      ScenarioSegmentType::main, quest->scenario(), story.context, story.milestones);
  // In this case the story isn't stored, so EndStory later does nothing for the quest.
  if (!scenario)
    return CustomLog::LogErrorWithRovlogs("Can't get scenario " + quest->scenario() +
                                          " for quest: " + quest->ident());
  Delegate<> onFlag{this, [this, ident = quest->ident()] { SendIsScenarioCompletedFlag(ident); }};
  scenario->OnCompletedFlag.Add(std::move(onFlag)).Keep();
  _quests.At(quest->ident()).story = std::move(story);
}

void QuestService::EndStory(const Story& story, const Quest& quest, ScenarioSegmentType segment) {
  // Empty if the quest has no script or its script couldn't be started.
  if (!story.context) return;
  _scenarioService->PlayScenario(segment, quest.scenario(), story.context, story.milestones);
  story.milestones->RemoveAllMileStones();
}

// The quest's own stash changes after the server has accepted the value, so a refusal leaves the
// old one in place.
void QuestService::SetStash(const std::string& questIdent, int32_t milestones) {
  QuestPtr quest = GetQuest(questIdent);
  if (!quest) return;
  _server.SendTransactionToServer(
      RKGameQuestSetToStash{.quest_id = questIdent, .key = QuestConstants::MileStone, .value = milestones},
      {.onCommit = {this, [quest](const RKGameQuestSetToStash& set) { quest->SetStash(set.key, set.value); }},
       .ifRefused = IfRefused::playOn});
}

void QuestService::SendIsScenarioCompletedFlag(const std::string& questIdent) {
  QuestPtr quest = GetQuest(questIdent);
  if (!quest) return CustomLog::LogError("Quest " + questIdent + " can't be finished");
  // The scenario counts as completed once the server has accepted the flag. No goal tracks this:
  // CreateGoal returns null for scenario_ended.
  _server.SendTransactionToServer(
      RKGameQuestSetToStash{.quest_id = questIdent, .key = QuestConstants::ScenarioEnded, .value = 1},
      {.onCommit = {this, [quest](const RKGameQuestSetToStash&) { quest->CompleteScenario(); }},
       .ifRefused = IfRefused::connectAnewOnce});
}

}  // namespace goals
