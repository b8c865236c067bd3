#pragma once

#include "game/data/Requirement.h"

namespace player {

// Checks single requirements, each by the part of the game that its type is about.
class IRequirementChecker {
 public:
  virtual ~IRequirementChecker() = default;

  // An unknown kind of requirement fails, and is logged.
  virtual bool Check(const Requirement& requirement) const = 0;
};

}  // namespace player
