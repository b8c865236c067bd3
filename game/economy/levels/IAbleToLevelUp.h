#pragma once

#include <cstdint>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace economy {

// A service whose entities gain experience and levels. To give experience, don't call these functions, but
// dispatch a trigger such as PlayerAddExpTrigger. The entity's LevelGoal receives the trigger and calls these
// functions.
class IAbleToLevelUp {
 public:
  virtual ~IAbleToLevelUp() = default;
  virtual void AddExperience(std::string_view id, int32_t exp) = 0;
  virtual void LevelUp(std::string_view id, int32_t level) = 0;
};

}  // namespace economy
