#pragma once

#include "game/data/Requirement.h"

namespace player {

// Checks single requirements, for example whether the player has reached a level.
class IRequirementChecker {
 public:
  virtual ~IRequirementChecker() = default;

  // Logs requirements of an unknown type, and returns false for them.
  virtual bool Check(const Requirement& requirement) const = 0;
};

}  // namespace player
