#pragma once

#include <memory>
#include <optional>
#include <string>

#include "core/commands/payloads/quests/RewardProgrammeEnums.h"
#include "core/events/TavrekEventWrapper.h"
#include "game/data/achievements/AchievementTemplate.h"

namespace goals {

// One achievement, and how far the player has come with it.
struct AchievementWrapper {
  const AchievementTemplate& template_;
  int32_t goal = 0, progress = 0;
  AchievementStatus status = AchievementStatus::Active;
  std::optional<float> stat;    // the share of all players who have it
  bool isBeingClaimed = false;  // he has its rewards, and the server hasn't answered yet

  const std::string& ident() const { return template_.name; }
};
using AchievementPtr = std::shared_ptr<const AchievementWrapper>;

// The player's achievements. The server counts most of them, the client the rest; each sync replaces all.
class IAchievementManager {
 public:
  using Achievements = OrderedMap<std::string, AchievementPtr>;
  virtual ~IAchievementManager() = default;

  // Both come from the server: with the ident, the new progress and the old; and when it is claimed.
  TavrekEventWrapper<const std::string&, int32_t, int32_t> onAchievementProgressChanged;
  TavrekEventWrapper<const std::string&> onAchievementCollected;

  virtual const Achievements& achievements() const = 0;
  // Asks the server to count anew; if that was done a moment ago, a little later.
  virtual void RequestAchievementsUpdate() = 0;
  // Shows and gives the rewards of one that is ready, once.
  virtual void CollectAchievement(std::string_view ident) = 0;
  // Asks how many players have each.
  virtual void UpdateAchievementsStats() = 0;
};

}  // namespace goals
