/*
 * Keeps the player's achievements in step with the server. A sync replaces the whole table, and
 * later messages change single entries, notify listeners and update badges. For achievements that
 * the client counts, a sync also registers goals, whose updates are sent to the server as
 * progress. An achievement becomes ready or finished through the server's messages, not through
 * the client's own count. Claims and update requests go the other way, and are held back so that
 * they aren't sent twice or too often.
 */
#include "game/goals/achievements/AchievementManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/data/achievements/IAchievementLibrary.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/goals/achievements/AchievementGoals.h"
#include "game/goals/framework/IGoalManager.h"
#include "game/player/IFeatureManager.h"
#include "libs/logging/CustomLog.h"

namespace goals {
namespace {

constexpr const char* UpdateRequestTimer = "request_achievements_update";
constexpr auto BadgeCheck = GameNotificationCheckFunc::Achievement;

// Adding, updating and disposing of a badge all use this name, so they must get it from here to
// reach the same badge.
std::string BadgeOf(const AchievementWrapper& achievement) {
  return NotificationHelper::GetNameForAchievement(achievement.ident(), achievement.template_.client.group);
}

template <class GoalClass>
std::shared_ptr<GoalBase> MakeGoal(AchievementGoalType type, const AchievementWrapper& achievement) {
  // An exception from reading the objective's arguments passes to RegisterClientGoal, which logs
  // it and creates no goal.
  return std::make_shared<GoalClass>(
      achievement.ident(),
      typename GoalClass::Requirements(type, achievement.template_.objective, achievement.progress));
}

}  // namespace

AchievementManager::AchievementManager(IAchievementLibrary& library, IRKCommandServer& server,
                                       IGoalManager& goalManager, IRKCommandDispatcher& dispatcher,
                                       economy::IRewardTaskService& rewardTasks, ISchedulerService& scheduler,
                                       ISettingsDict& settings, IServerTimeModel& serverTime,
                                       player::IFeatureManager& features)
    : _library(library),
      _server(server),
      _goalManager(goalManager),
      _dispatcher(dispatcher),
      _rewardTasks(rewardTasks),
      _scheduler(scheduler),
      _settings(settings),
      _serverTime(serverTime),
      _features(features) {
  dispatcher.onSyncReady.Add(this, &AchievementManager::OnSyncReady);
}

std::shared_ptr<AchievementWrapper> AchievementManager::Find(std::string_view ident) const {
  const AchievementPtr* achievement = _achievements.Find(ident);
  // The cast lets this class change an achievement in place, so whoever holds the pointer sees the
  // new values.
  return achievement ? std::const_pointer_cast<AchievementWrapper>(*achievement) : nullptr;
}

bool AchievementManager::IsUnlocked() const {
  const player::Feature* feature = _features.GetFeature(FeatureType::achievement);
  // A feature that the feature manager doesn't know counts as locked.
  return feature && feature->status;
}

// ---- messages from the server

void AchievementManager::BindHandlers(Handlers& on) {
  on(&AchievementManager::OnSyncCommand);
  on(&AchievementManager::OnUpdateAchievement);
  on(&AchievementManager::OnUpdateAchievementsStats);
}

void AchievementManager::OnSyncCommand(const RKSyncAchievementsCommand& command) {
  // The old goals must go first: they would otherwise keep reporting progress beside the new goals
  // for the same achievements.
  for (const std::shared_ptr<IGoal>& goal : std::exchange(_localAchievements, {}))
    UnregisterClientGoal(*goal);
  _achievements.Clear();
  // Drops a delayed update request, since the sync brings the current state anyway.
  _scheduler.ForceKillTimer(UpdateRequestTimer);

  for (const auto& [ident, record] : command.data) {
    const AchievementTemplate* template_ = _library.TryGetValue(ident);
    // Achievements that the library doesn't know are skipped, so Find returns null for them and
    // later messages about them have no effect.
    if (!template_) continue;
    auto achievement = std::make_shared<AchievementWrapper>(
        AchievementWrapper{*template_, record.goal, record.progress, record.status});
    if (template_->objective.client) RegisterClientGoal(*achievement);
    // Stats come in their own message, possibly before this one. They are kept outside the table,
    // so that they survive its replacement.
    if (const std::optional<float>* stat = _achievementsStats.Find(template_->name))
      achievement->stat = *stat;
    _achievements.Set(template_->name, achievement);
    if (record.status == AchievementStatus::Ready)
      _dispatcher.DispatchCommand(NewNotificationCommand{
          .pattern = BadgeOf(*achievement), .checkFunc = BadgeCheck, .forceAddingToActive = true});
  }
}

void AchievementManager::OnSyncReady() {
  // Forced, because no particular showcase has changed: the goals registered by the sync need a
  // first count of the furniture that is already there.
  _dispatcher.DispatchCommand(FillShowcaseActionTrigger{.forceUpdate = true});
}

void AchievementManager::OnUpdateAchievement(const RKUpdateAchievementProgressByServerCommand& command) {
  std::shared_ptr<AchievementWrapper> achievement = Find(command.ident);
  if (!achievement) return;
  // The old value is kept for the event below, which reports both.
  int32_t before = std::exchange(achievement->progress, command.progress);
  achievement->status = command.status;

  // `Ready`: the server hasn't received a claim yet. One may be on its way, so isBeingClaimed isn't reset.
  if (command.status == AchievementStatus::Ready)
    _dispatcher.DispatchCommand(
        UpdateNotificationCommand{.pattern = BadgeOf(*achievement), .checkFunc = BadgeCheck});
  else
    achievement->isBeingClaimed = false;
  // Raised after progress and status are stored, so listeners that look up the achievement see the
  // new state. For a finished achievement, this event comes before onAchievementCollected, and the
  // badge is removed last.
  onAchievementProgressChanged.Shoot(command.ident, command.progress, before);
  if (command.status != AchievementStatus::Finished) return;
  onAchievementCollected.Shoot(command.ident);
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = BadgeOf(*achievement)});
}

void AchievementManager::OnUpdateAchievementsStats(const RKAchievementsStatsCommand& command) {
  // Replaces all the stats, including those of achievements that aren't in the table yet; the next
  // sync picks these up.
  _achievementsStats = command.data;
  for (const auto& [ident, stat] : command.data)
    if (auto achievement = Find(ident)) achievement->stat = stat;
}

// Plays a server message for the first achievement, without sending anything to the server. With
// progress 3, goal 5 and a delta of 2, the progress becomes 5 and the status Ready; with a delta
// of 1, the status stays as it was.
void AchievementManager::UpdateSomeAchievementClientTest(int32_t progressDelta) {
  if (_achievements.empty()) return;
  const AchievementWrapper& first = *_achievements.front().value;
  int32_t progress = first.progress + progressDelta;
  OnUpdateAchievement({.ident = first.ident(),
                       .progress = progress,
                       .status = progress >= first.goal ? AchievementStatus::Ready : first.status});
}

// ---- achievements that the client counts

void AchievementManager::RegisterClientGoal(const AchievementWrapper& achievement) {
  const std::string& typeName = achievement.template_.objective.type;
  std::optional<AchievementGoalType> type = ParseEnum<AchievementGoalType>(typeName);
  // A type name that can't be parsed is skipped without a log entry, unlike a known type for which
  // no goal could be made.
  if (!type) return;
  std::shared_ptr<GoalBase> goal;
  CatchAndLog("the objective of an achievement", [&] {
    if (type == AchievementGoalType::fill_showcase) goal = MakeGoal<FillShowcaseGaol>(*type, achievement);
    if (type == AchievementGoalType::special_guild_log)
      goal = MakeGoal<SpecialGuildLogGoal>(*type, achievement);
  });
  // Reached if the objective's arguments caused an error, or if the type has no goal class above.
  if (!goal) return CustomLog::LogError("No goal created for objective type " + typeName);
  _localAchievements.push_back(_goalManager.RegisterGoal(GoalType::Achievements, goal));
  goal->onUpdated.Add(this, &AchievementManager::OnClientGoalUpdated);
}

void AchievementManager::UnregisterClientGoal(IGoal& goal) {
  // Remove tells whether the handler was still attached. An achieved goal is unregistered at once
  // but stays in _localAchievements, so the next sync comes here again and must not unregister it
  // a second time.
  if (goal.onUpdated.Remove(this, &AchievementManager::OnClientGoalUpdated))
    _goalManager.UnregisterGoal(GoalType::Achievements, goal);
}

void AchievementManager::OnClientGoalUpdated(IGoal& goal) {
  // While the feature is locked, the goal stays registered and nothing is stored or sent.
  if (!IsUnlocked()) return;
  // The cast to a reference throws if the goal has no achievement's name. Those made in
  // RegisterClientGoal have one.
  auto achievement = Find(dynamic_cast<IAchievementNameProvider&>(goal).acheivementIdent());
  if (achievement && achievement->status == AchievementStatus::Active) {
    // Capped at the goal: a count of 7 for a goal of 5 is sent as 5. If the count then rises to 8,
    // the capped value is unchanged and nothing is sent.
    int32_t progress = std::min(goal.currentProgress(), achievement->goal);
    if (std::exchange(achievement->progress, progress) != progress)
      _server.SendCommandToServer(
          RKUpdateAchievementProgressByClientCommand{.ident = achievement->ident(), .value = progress});
  }
  if (goal.achieved()) UnregisterClientGoal(goal);
}

// ---- requests to the server

void AchievementManager::RequestAchievementsUpdate() {
  double now = _serverTime.GetTime();
  // Example: the last request was at 100 and the minimum interval is 30. A call at 131 sends at
  // once, and so does one at 90. A call at 120 sets a timer for 130, and further calls until then
  // rely on that timer.
  double allowedAfter = _lastAchievementsRequestTime + _settings.template_().achievements.min_update_rate;
  // If the last request seems to lie in the future, the clock was corrected since then.
  if (now > allowedAfter || now < _lastAchievementsRequestTime)
    SendCheck();
  else if (!_scheduler.HasTimer(UpdateRequestTimer))
    _scheduler.Register(UpdateRequestTimer, allowedAfter, now,
                        {this, [this](const std::string&) { SendCheck(); }});
}

void AchievementManager::SendCheck() {
  // Checked here because a delayed request arrives later than the call that caused it. If locked,
  // the time of the last request stays unchanged, so the next request isn't delayed by one that
  // was never sent.
  if (!IsUnlocked()) return;
  _server.SendCommandToServer(RKCheckAchievementsCommand());
  _lastAchievementsRequestTime = _serverTime.GetTime();
}

void AchievementManager::CollectAchievement(std::string_view ident) {
  std::shared_ptr<AchievementWrapper> achievement = Find(ident);
  if (!achievement || achievement->status != AchievementStatus::Ready) return;
  // A second claim is ignored until the server reports a status other than Ready, so the reward
  // isn't handled twice.
  if (std::exchange(achievement->isBeingClaimed, true)) return;
  _server.SendCommandToServer(RKAchievementClaimCommand{.ident = achievement->ident()});
  // Shows the reward right after sending the claim, without waiting for the answer. The status
  // stays Ready until the server's message arrives.
  _rewardTasks.HandleReward(achievement->template_.rewards,
                            {.handleContext = economy::RewardHandleContext::ForceShow});
}

void AchievementManager::UpdateAchievementsStats() {
  // Only asks: the stats change when OnUpdateAchievementsStats receives them.
  _server.SendCommandToServer(RKGetAchievementsStatsCommand(), BackName::UserInfo);
}

}  // namespace goals
