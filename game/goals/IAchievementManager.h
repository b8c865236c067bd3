#pragma once

namespace goals {

class IAchievementManager {
 public:
  virtual ~IAchievementManager() = default;
  // Asks the server how far the player has come.
  virtual void UpdateAchievementsStats() = 0;
};

}  // namespace goals
