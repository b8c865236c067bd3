#pragma once

#include <deque>
#include <optional>

#include "game/goals/achievements/IAchievementManager.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace goals {
class IAchievementsHelper;
}

namespace quests_gui {

// Progress of an achievement that is worth announcing, for example 50 %.
struct AchievementMilestoneData {
  MEMBER_ENUM(Type, int32_t, Progress = 0, Complete)
  AchievementPtr achievement;
  int32_t milestonePercents = 0;
  std::string achievementIcon;  // a sprite's address

  Type type() const { return milestonePercents > 99 ? Type::Complete : Type::Progress; }
};

// Collects the progress of achievements until it is announced. Only the latest progress of each is kept.
class AchievementsIndicatorService final : public Tracked {
 public:
  AchievementsIndicatorService(IAchievementManager& achievementManager, IRKCommandDispatcher& dispatcher,
                               IAchievementsHelper& achievementsHelper);

  TavrekEventWrapper<> onPendingAchievementsChanged;
  void RequestUpdate() { _achievementManager.RequestAchievementsUpdate(); }
  bool HasPendingData() const { return !_pendingAchievements.empty(); }
  std::optional<AchievementMilestoneData> GetNextData();

  // The milestone that the achievement has reached since `oldProgress`, in percent of the goal, or none.
  static std::optional<int32_t> ReachedMilestone(const AchievementWrapper& achievement, int32_t oldProgress);
  static bool IsMilestoneCompleted(const AchievementWrapper& achievement, int32_t oldProgress,
                                   int32_t& milestonePercents);

 private:
  void OnAchievementProgressChanged(const std::string& ident, int32_t newProgress, int32_t oldProgress);
  void UpdatePendingAchievements(const AchievementPtr& achievement, int32_t milestone);
  void OnReconnect() { _pendingAchievements.clear(); }

  IAchievementManager& _achievementManager;
  IAchievementsHelper& _achievementsHelper;
  std::deque<AchievementMilestoneData> _pendingAchievements;
};

}  // namespace quests_gui
