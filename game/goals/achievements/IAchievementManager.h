#pragma once

#include <memory>
#include <optional>
#include <string>

#include "core/commands/payloads/quests/RewardProgrammeEnums.h"
#include "core/events/TavrekEventWrapper.h"
#include "game/data/achievements/AchievementTemplate.h"

namespace goals {

// One achievement, and the player's progress.
struct AchievementWrapper {
  const AchievementTemplate& template_;
  int32_t goal = 0, progress = 0;
  AchievementStatus status = AchievementStatus::Active;
  std::optional<float> stat;    // the percentage of all players who have this achievement
  bool isBeingClaimed = false;  // the claim was sent, but the server hasn't confirmed it yet

  const std::string& ident() const { return template_.name; }
};
using AchievementPtr = std::shared_ptr<const AchievementWrapper>;

// The player's achievements. After each reconnect, new AchievementWrapper objects replace the earlier ones.
class IAchievementManager {
 public:
  using Achievements = OrderedMap<std::string, AchievementPtr>;
  virtual ~IAchievementManager() = default;

  // Raised when the server reports progress, with the achievement's ident, the new and the old progress.
  TavrekEventWrapper<const std::string&, int32_t, int32_t> onAchievementProgressChanged;
  TavrekEventWrapper<const std::string&> onAchievementCollected;  // the server has confirmed a claim

  virtual const Achievements& achievements() const = 0;
  // Asks the server to check the progress of all achievements. If the last request was sent shortly before,
  // this one is delayed.
  virtual void RequestAchievementsUpdate() = 0;
  // Claims an achievement that is ready: shows its rewards and gives them to the player. Does nothing if it
  // was already claimed.
  virtual void CollectAchievement(std::string_view ident) = 0;
  // Asks the server how many players have each achievement.
  virtual void UpdateAchievementsStats() = 0;
};

}  // namespace goals
