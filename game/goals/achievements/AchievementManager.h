/*
 * Keeps the player's achievements in a map by ident and hands it out read-only through
 * IAchievementManager. As a command subscriber it has handlers for the sync, progress and
 * statistics commands, while the public calls ask for updates, claims and statistics. Goals that
 * are tracked on the client are registered with the IGoalManager and held here as well.
 */
#pragma once

#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/quests/AchievementPayloads.h"
#include "game/goals/achievements/IAchievementManager.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace data {
class IAchievementLibrary;
class ISettingsDict;
}  // namespace data
namespace economy {
class IRewardTaskService;
}
namespace player {
class IFeatureManager;
}

namespace goals {

class IGoal;
class IGoalManager;

class AchievementManager final : public IAchievementManager, public BaseRKCommandSubscriber {
 public:
  AchievementManager(IAchievementLibrary& library, IRKCommandServer& server, IGoalManager& goalManager,
                     IRKCommandDispatcher& dispatcher, economy::IRewardTaskService& rewardTasks,
                     ISchedulerService& scheduler, ISettingsDict& settings, IServerTimeModel& serverTime,
                     player::IFeatureManager& features);
  static void BindHandlers(Handlers& on);

  // This refers to the live map, so its contents change with the manager's state. To hold on to
  // one wrapper, copy its AchievementPtr.
  const Achievements& achievements() const override { return _achievements; }
  void RequestAchievementsUpdate() override;
  void CollectAchievement(std::string_view ident) override;
  void UpdateAchievementsStats() override;

  // For tests by developers: raises the progress of the first achievement, as if the server had sent it.
  void UpdateSomeAchievementClientTest(int32_t progressDelta);

 private:
  void OnSyncCommand(const RKSyncAchievementsCommand& command);
  void OnSyncReady();
  void OnUpdateAchievement(const RKUpdateAchievementProgressByServerCommand& command);
  void OnUpdateAchievementsStats(const RKAchievementsStatsCommand& command);

  void RegisterClientGoal(const AchievementWrapper& achievement);
  void UnregisterClientGoal(IGoal& goal);
  void OnClientGoalUpdated(IGoal& goal);
  void SendCheck();
  bool IsUnlocked() const;
  // The map holds pointers to const, so callers of achievements() can only read; this gives the
  // manager's own code a wrapper it can change.
  std::shared_ptr<AchievementWrapper> Find(std::string_view ident) const;

  // None of these references is owned, so the services must outlive the manager.
  IAchievementLibrary& _library;
  IRKCommandServer& _server;
  IGoalManager& _goalManager;
  IRKCommandDispatcher& _dispatcher;
  economy::IRewardTaskService& _rewardTasks;
  ISchedulerService& _scheduler;
  ISettingsDict& _settings;
  IServerTimeModel& _serverTime;
  player::IFeatureManager& _features;

  Achievements _achievements;
  // Shared ownership is needed here: GoalTriggerHandler stores only weak pointers, so a goal that
  // nobody else holds would expire and hear no more triggers.
  std::vector<std::shared_ptr<IGoal>> _localAchievements;
  // RKSyncAchievementsCommand doesn't change the following two members.
  OrderedMap<std::string, std::optional<float>> _achievementsStats;
  double _lastAchievementsRequestTime = 0;
};

}  // namespace goals
