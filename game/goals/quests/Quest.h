#pragma once

#include <memory>
#include <string>

#include "core/commands/payloads/quests/QuestPayloads.h"
#include "game/goals/framework/IGoal.h"

namespace commands {
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace customers {
class QuestGiverModel;
}

namespace goals {

class Quest;
class QuestsObjectivesGoalManager;
using QuestPtr = std::shared_ptr<Quest>;

// A task that the server has given the player. The quest is complete while all its objectives are met. Goals
// count the player's progress. After the IQuestService has removed a quest, objectives() and
// objectiveProgress() are empty.
class Quest final : public Tracked, public std::enable_shared_from_this<Quest> {
 public:
  Quest(QuestData data, QuestsObjectivesGoalManager& goalManager, ISchedulerService& scheduler,
        IServerTimeModel& serverTime);

  Event<const QuestPtr&> onCancel, onComplete, onProgressChanged, onTimeOut;

  // ---- data from the server
  const QuestData& data() const { return _data; }
  const std::string& ident() const { return _data.ident; }
  QuestData::Type type() const { return _data.type; }
  QuestType questType() const;
  const std::string& scenario() const { return _data.scenario_id; }
  const std::vector<Reward>& rewards() const { return _data.rewards; }
  const std::vector<std::string>& tags() const { return _data.tags; }
  bool isCancelable() const { return _data.cancelable; }
  bool rewardsClaimed() const { return _data.is_claimed; }
  bool autoComplete() const { return _data.client.autocomplete; }
  bool showInSidebar() const { return _data.client.sidebar_show; }
  bool showToPlayer() const;
  const OrderedMap<std::string, int64_t>& stash() const { return _data.stash; }

  // ---- times, by the server's clock
  double activationTime() const { return _data.activate_time; }
  double lastUpdateTime() const;  // when one of the quest's goals last changed
  double end_time() const { return _data.end_time; }
  bool hasTimer() const { return end_time() > 0; }
  std::string timerName() const { return "quest_" + ident(); }
  bool expired() const { return _expired; }

  // ---- progress
  bool completed() const { return _completed; }
  // The keys are the objectives' idents. Objectives without a goal are left out.
  const OrderedMap<std::string, QuestObjective>& objectives() const { return _questsObjectives; }
  const OrderedMap<std::string, std::shared_ptr<IGoal>>& objectiveProgress() const { return _questsGoals; }
  // The following three functions return null if the quest has no such objective or goal.
  const QuestObjective* firstObjective() const;
  const QuestObjective* FindObjective(QuestObjective::Type type) const;
  IGoal* firstGoal() const;

  bool CheckFullQuestCompleted() const;
  bool CheckCompleted(const QuestObjective& objective) const;
  std::string GetProgress() const;
  std::string ToString() const;

  // ---- deals at the counter
  bool isCustomerBuyItem() const { return FindObjective(QuestObjective::Type::customer_buy_item); }
  bool isCustomerSellItem() const { return FindObjective(QuestObjective::Type::customer_sell_item); }
  const std::shared_ptr<customers::QuestGiverModel>& customerModel() const { return _customerModel; }
  // Whether the quest is claimed automatically when it is complete.
  bool claimsItself() const { return autoComplete() || isCustomerBuyItem() || isCustomerSellItem(); }

  // ---- only for the IQuestService
  void RegisterGaols();
  void StartTimerIfExist();
  void Dispose();  // ends the quest's goals and timer
  void SetQuestCustomer(std::shared_ptr<customers::QuestGiverModel> model) {
    _customerModel = std::move(model);
  }
  void SetStash(std::string key, int64_t value) { _data.stash.Set(std::move(key), value); }
  void SetRewardsClaimed() { _data.is_claimed = true; }
  void CompleteScenario();
  void OnCancelQuest() { onCancel.Raise(shared_from_this()); }

 private:
  bool CheckScenarioObjectiveCompleted() const;
  void OnGaolUpdated(IGoal& goal);
  void OnQuestProgressChanged(IGoal& goal);
  void Recheck(bool withNotifications);
  void UpdateServerCompletionFlagIfNeed();
  void StopUpdateQuestProgress();
  void NotificationFire();
  void OnEndTimerComplete(const std::string& timerName);

  QuestData _data;
  QuestsObjectivesGoalManager& _goalManager;
  ISchedulerService& _schedulerService;
  IServerTimeModel& _serverTimeModel;
  OrderedMap<std::string, std::shared_ptr<IGoal>> _questsGoals;
  OrderedMap<std::string, QuestObjective> _questsObjectives;
  std::shared_ptr<customers::QuestGiverModel> _customerModel;
  bool _completed = false, _expired = false, _notificationsFired = false;
};

}  // namespace goals
