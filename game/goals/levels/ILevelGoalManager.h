#pragma once

#include <memory>
#include <string_view>

namespace goals {

class IGoal;

// Keeps, for each entity of one kind, the goal of its next level: what a bar of experience shows.
class ILevelGoalManager {
 public:
  virtual ~ILevelGoalManager() = default;
  // Null when there is none. Each sync brings new ones.
  virtual std::shared_ptr<IGoal> GetLevelGoal(std::string_view ident) const = 0;
};

}  // namespace goals
