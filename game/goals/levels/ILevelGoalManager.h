#pragma once

#include <memory>
#include <string_view>

namespace goals {

class IGoal;

// Keeps the goals for reaching the next level, for example one goal for each dungeon. Experience bars show
// the progress of these goals.
class ILevelGoalManager {
 public:
  virtual ~ILevelGoalManager() = default;
  // Returns null if there is no goal for this ident. After a reconnect there are new goals.
  virtual std::shared_ptr<IGoal> GetLevelGoal(std::string_view ident) const = 0;
};

}  // namespace goals
