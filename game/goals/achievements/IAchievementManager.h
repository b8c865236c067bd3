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
  std::optional<float> stat;    // the share of all players who have it
  bool isBeingClaimed = false;  // the player has its rewards, but the server hasn't answered yet

  const std::string& ident() const { return template_.name; }
};
using AchievementPtr = std::shared_ptr<const AchievementWrapper>;

// The player's achievements. The server counts most of them, the client the rest; each sync replaces all of
// them.
class IAchievementManager {
 public:
  using Achievements = OrderedMap<std::string, AchievementPtr>;
  virtual ~IAchievementManager() = default;

  // Both are raised when the server reports it: new progress, with the ident, the new and the old number; and
  // a claim.
  TavrekEventWrapper<const std::string&, int32_t, int32_t> onAchievementProgressChanged;
  TavrekEventWrapper<const std::string&> onAchievementCollected;

  virtual const Achievements& achievements() const = 0;
  // Asks the server to count anew; if that was done a moment ago, it asks a little later.
  virtual void RequestAchievementsUpdate() = 0;
  // Shows and gives the rewards of an achievement that is ready, once.
  virtual void CollectAchievement(std::string_view ident) = 0;
  // Asks the server how many players have each achievement.
  virtual void UpdateAchievementsStats() = 0;
};

}  // namespace goals
