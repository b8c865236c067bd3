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

// Progress of an achievement that is announced to the player, for example 50 % of the goal.
struct AchievementMilestoneData {
  MEMBER_ENUM(Type, int32_t, Progress = 0, Complete)
  AchievementPtr achievement;
  int32_t milestonePercents = 0;
  std::string achievementIcon;  // the address of a sprite

  Type type() const { return milestonePercents > 99 ? Type::Complete : Type::Progress; }
};

// Collects the progress of achievements until it is announced to the player. If an achievement makes further
// progress before the announcement, only the latest progress is announced.
class AchievementsIndicatorService final : public Tracked {
 public:
  AchievementsIndicatorService(IAchievementManager& achievementManager, IRKCommandDispatcher& dispatcher,
                               IAchievementsHelper& achievementsHelper);

  TavrekEventWrapper<> onPendingAchievementsChanged;
  void RequestUpdate() { _achievementManager.RequestAchievementsUpdate(); }
  bool HasPendingData() const { return !_pendingAchievements.empty(); }
  std::optional<AchievementMilestoneData> GetNextData();

  // Returns the progress that should be announced, in percent of the goal. Returns none if the achievement
  // has reached no milestone since `oldProgress`.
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
