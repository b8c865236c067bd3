/*
 * Declares the service that holds the client's running quests and takes them from the server's
 * messages to their claimed rewards. Public calls ask about quests or request a claim, a deal or a
 * cancellation, while private handlers react to server messages, quest events, ticks and handled
 * rewards. They share the map _quests. A claim takes several steps: TryCompleteQuest queues it,
 * OnTick starts it, and pendingRewards in the quest's Entry decides when the quest ends.
 */
#pragma once

#include <functional>
#include <set>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/economy/rewards/RewardCommands.h"
#include "game/goals/quests/IQuestService.h"
#include "game/goals/scenario/IScenarioService.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace core {
class IHomeThreadHelper;
}
namespace economy {
class IRewardTaskService;
class PendingPurchases;
}  // namespace economy

namespace goals {

class MilestoneController;

// An entry lives from AddQuest until DisposeAndRemoveQuest or a reconnect. The quest object can
// outlive its entry through shared pointers, so having a pointer doesn't mean that the quest is
// still running.
class QuestService final : public IQuestService, public BaseRKCommandSubscriber {
 public:
  QuestService(IRKCommandServer& server, IRKCommandDispatcher& dispatcher,
               QuestsObjectivesGoalManager& goalManager, economy::IRewardTaskService& rewardTasks,
               IHomeThreadHelper& homeThread, IServerTimeModel& serverTime, ISchedulerService& scheduler);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  std::vector<QuestPtr> GetQuests() const override;
  QuestPtr GetQuest(std::string_view ident) const override;
  QuestPtr GetCompletedBountyQuest() const override;
  bool IsQuestCompleted(std::string_view ident) const override;
  // True once the server has reported the completion, until the quest is activated again or the
  // client reconnects. A held quest that is complete but not yet reported gives false here and
  // true in IsQuestCompleted.
  bool IsQuestAlreadyHasBeenCompletedAndClaimed(std::string_view ident) const override {
    return _completedQuests.contains(ident);
  }
  bool HasQuestWithTag(std::string_view tag) const override;

  bool TryCompleteQuest(std::string_view ident, QuestCompletionError& errorContext) override;
  void CancelQuest(std::string_view ident) override;
  void SendQuestDeal(const std::string& questIdent, const QuestDealWrapper& deal,
                     Delegate<bool> onAnswer) override;
  void CheckServerQuestObjectives(std::string_view ident) override;
  void SetCustomQuestStash(const std::string& questIdent, const std::string& stashKey,
                           int64_t value) override;

 private:
  // Data that all segments of a quest's script share.
  struct Story {
    std::shared_ptr<ScenarioContext> context;
    std::shared_ptr<MilestoneController> milestones;
  };
  struct Entry {
    QuestPtr quest;
    Story story;                 // empty if the quest has no script
    // Stays 0 until Claim starts. During the loop in Claim it is one higher than the number of
    // open rewards.
    int32_t pendingRewards = 0;  // rewards that were claimed, but not given yet
  };

  // ---- messages from the server
  void SyncQuest(const RKGameSyncQuestCommand& command);
  void SyncCompletedQuest(const RKGameSyncCompletedQuestCommand& command);
  void ActivateQuest(const RKGameActivateQuest& command);
  void QuestCompleted(const RKGameQuestCompleted& command);
  void RemoveQuests(const RKGameRemoveQuests& command);
  void OnUpdateObjectivePassDayCheck(const RKGameQuestUpdateObjectivePassDayCheck& command);

  // ---- adding, updating and removing quests
  QuestPtr AddQuest(const QuestData& data);
  void Follow(const QuestPtr& quest);
  void CreateQuestCustomerModel(Quest& quest, const QuestObjective& objective);
  void OnChangeProgress(const QuestPtr& quest);
  void OnCompleteQuest(const QuestPtr& quest);
  void OnTimeOut(const QuestPtr& quest);
  void SendCancelQuest(const QuestPtr& quest);
  void CallOff(const QuestPtr& quest);
  void DisposeAndRemoveQuest(const std::string& ident);
  // Compares pointers and not idents, so that an old quest isn't taken for a new one with the same
  // ident.
  bool Holds(const QuestPtr& quest) const { return GetQuest(quest->ident()) == quest; }
  QuestPtr GetOrComplain(std::string_view ident) const;

  // ---- claiming rewards
  bool IsClaimed(const QuestPtr& quest) const;
  bool TryAutoComplete(const QuestPtr& quest);
  void OnTick();
  void Claim(const QuestPtr& quest);
  void OnRewardHandled(const economy::SharedReward& reward, const economy::RewardTaskContext& context);
  void CountDownRewards(const std::string& ident);
  void SendCompleteQuest(const QuestPtr& quest);
  void Soon(std::function<void()> work);

  // ---- scripts
  void StartQuestScenario(const QuestPtr& quest);
  void EndStory(const Story& story, const Quest& quest, ScenarioSegmentType segment);
  void SetStash(const std::string& questIdent, int32_t milestones);
  void SendIsScenarioCompletedFlag(const std::string& questIdent);

  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  QuestsObjectivesGoalManager& _goalManager;
  economy::IRewardTaskService& _rewardTaskService;
  IHomeThreadHelper& _homeThreadHelper;
  IServerTimeModel& _serverTimeModel;
  ISchedulerService& _schedulerService;
  LazyInjection<IScenarioService> _scenarioService;
  LazyInjection<economy::PendingPurchases> _purchases;

  OrderedMap<std::string, Entry> _quests;
  // std::less<> allows a lookup by string_view without building a string.
  std::set<std::string, std::less<>> _completedQuests;
  // This list and the next may contain quests that have already left _quests, so OnTick checks
  // Holds before it claims them.
  std::vector<QuestPtr> _questsAwaitingCompletion;  // claimed in the next frame
  std::vector<QuestPtr> _questsWithoutRoom;         // claimed when the inventory has room for their rewards
};

}  // namespace goals
