#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Namespaces.h"

namespace pathfinder {

// A log of each walker's decisions, for developers.
class IPathfinderJournal {
 public:
  virtual ~IPathfinderJournal() = default;
  virtual void Log(std::string_view agentKey, std::string_view logMessage) = 0;
  virtual std::vector<std::string> GetAllLog(std::string_view agentKey) const = 0;
  virtual std::vector<std::string> customers() const = 0;
};

}  // namespace pathfinder
