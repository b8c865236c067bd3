#pragma once

#include <memory>
#include <string_view>

namespace goals {

class IGoal;

// Keeps the goals for reaching the next level, one for each entity. Experience bars show their progress.
class ILevelGoalManager {
 public:
  virtual ~ILevelGoalManager() = default;
  // Returns null if there is no such goal. A reconnect replaces the goals.
  virtual std::shared_ptr<IGoal> GetLevelGoal(std::string_view ident) const = 0;
};

}  // namespace goals
