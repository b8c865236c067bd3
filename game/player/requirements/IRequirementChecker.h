#pragma once

#include "game/data/Requirement.h"

namespace player {

// Knows, for each type of requirement, where in the game to look.
class IRequirementChecker {
 public:
  virtual ~IRequirementChecker() = default;

  // A requirement that it doesn't understand fails, and is named in the log.
  virtual bool Check(const Requirement& requirement) const = 0;
};

}  // namespace player
