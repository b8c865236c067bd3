/*
 * Turns changes of progress into milestones and queues them until a presenter takes them. Each
 * change is tested by ReachedMilestone. A hit goes into the queue, and the event tells listeners
 * that something is waiting. GetNextData hands out the oldest entry and removes it. The queue is
 * emptied before a sync, so old progress is not announced afterwards.
 */
#include "gui/quests/indicator/AchievementsIndicatorService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/goals/achievements/IAchievementsHelper.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace quests_gui {

namespace {

// The casts come before the division, because whole numbers would give 0 for each part below the
// goal. 5 of 20 gives 25.
int32_t PercentOf(int32_t part, int32_t goal) {
  return goal == 0 ? 0 : ToInt32(float(part) / float(goal) * 100);
}

}  // namespace

AchievementsIndicatorService::AchievementsIndicatorService(IAchievementManager& achievementManager,
                                                           IRKCommandDispatcher& dispatcher,
                                                           IAchievementsHelper& achievementsHelper)
    : _achievementManager(achievementManager), _achievementsHelper(achievementsHelper) {
  achievementManager.onAchievementProgressChanged.AddListener(
      this, &AchievementsIndicatorService::OnAchievementProgressChanged,
      TavrekEventListenerStrategy::Persistent);
  dispatcher.onPreSync.Add(this, &AchievementsIndicatorService::OnReconnect);
}

void AchievementsIndicatorService::OnAchievementProgressChanged(const std::string& ident, int32_t,
                                                                int32_t oldProgress) {
  const AchievementPtr* achievement = _achievementManager.achievements().Find(ident);
  if (!achievement) return CustomLog::LogError("can not find achievement with ident:: " + ident);
  if (std::optional<int32_t> milestone = ReachedMilestone(**achievement, oldProgress))
    UpdatePendingAchievements(*achievement, *milestone);
}

std::optional<int32_t> AchievementsIndicatorService::ReachedMilestone(const AchievementWrapper& achievement,
                                                                      int32_t oldProgress) {
  const AchievementTemplate::ClientData& client = achievement.template_.client;
  // The order matters: a finished achievement reports 100 even if the same change also started it
  // or passed a chunk. The start of progress comes next, and whole chunks are tested last.
  if (achievement.status == AchievementStatus::Ready) return 100;
  if (achievement.progress > 0 && oldProgress < 1 && client.show_progress_start)
    return PercentOf(achievement.progress, achievement.goal);
  int32_t milestone = 0;
  if (client.progress_chunk_size_percents && IsMilestoneCompleted(achievement, oldProgress, milestone))
    return milestone;
  return std::nullopt;
}

bool AchievementsIndicatorService::IsMilestoneCompleted(const AchievementWrapper& achievement,
                                                        int32_t oldProgress, int32_t& milestonePercents) {
  std::optional<int32_t> percents = achievement.template_.client.progress_chunk_size_percents;
  int32_t chunk = percents ? ToInt32(*percents / 100.0 * achievement.goal) : 1;
  // Rounds progress down to a multiple of the chunk. The check for 0 prevents a division by zero.
  auto wholeChunks = [chunk](int32_t progress) { return chunk == 0 ? 0 : progress / chunk * chunk; };
  // With a goal of 20 and 25 percent, the chunk is 5. Going from 4 to 6 gives 6 - 0 >= 5, so 25 %
  // is reached. Going from 6 to 9 gives 9 - 5 = 4, which is not enough. Going from 6 to 16 skips a
  // step and reports only 75 %. The subtraction uses 64 bits so that it can't overflow.
  bool isReached = chunk >= 0 && int64_t(achievement.progress) - wholeChunks(oldProgress) >= chunk;
  milestonePercents = isReached ? PercentOf(wholeChunks(achievement.progress), achievement.goal) : -1;
  return isReached;
}

void AchievementsIndicatorService::UpdatePendingAchievements(const AchievementPtr& achievement,
                                                             int32_t milestone) {
  // An older entry of the same achievement is replaced, and the new one goes to the end. A 25 %, B
  // 50 % followed by A 50 % becomes B 50 %, A 50 %.
  std::erase_if(_pendingAchievements, [&](const AchievementMilestoneData& queued) {
    return queued.achievement->ident() == achievement->ident();
  });
  _pendingAchievements.push_back(
      {achievement, milestone, _achievementsHelper.GetAchievementIcon(&achievement->template_)});
  // Raised last, so that a listener that calls GetNextData at once finds the new entry.
  onPendingAchievementsChanged.Shoot();
}

std::optional<AchievementMilestoneData> AchievementsIndicatorService::GetNextData() {
  if (_pendingAchievements.empty()) return std::nullopt;
  AchievementMilestoneData next = std::move(_pendingAchievements.front());
  _pendingAchievements.pop_front();
  return next;
}

}  // namespace quests_gui
