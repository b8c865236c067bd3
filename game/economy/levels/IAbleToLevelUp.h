#pragma once

#include <cstdint>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace economy {

// A service whose entities gain levels. These functions are for the level goals: other code dispatches a
// trigger instead.
class IAbleToLevelUp {
 public:
  virtual ~IAbleToLevelUp() = default;
  virtual void AddExperience(std::string_view id, int32_t exp) = 0;
  virtual void LevelUp(std::string_view id, int32_t level) = 0;
};

}  // namespace economy
