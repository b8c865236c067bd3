#pragma once

#include <memory>
#include <string_view>

namespace goals {

class IGoal;

// Keeps a goal for the next level of each entity of one kind. Experience bars show its progress.
class ILevelGoalManager {
 public:
  virtual ~ILevelGoalManager() = default;
  // Returns null if the entity has no goal. A sync replaces the goals.
  virtual std::shared_ptr<IGoal> GetLevelGoal(std::string_view ident) const = 0;
};

}  // namespace goals
