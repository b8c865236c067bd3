#pragma once

#include <string>
#include <vector>

#include "libs/base/OrderedMap.h"

namespace engine {

// Sends its makers what happened before the game crashed.
class CrashReporter {
 public:
  void Log(std::string line) { lines.push_back(std::move(line)); }
  void SetUserId(std::string id) { userId = std::move(id); }
  void SetKey(std::string key, std::string value) { keys.Set(std::move(key), std::move(value)); }

  // The stand-in sends nothing and keeps it here.
  std::vector<std::string> lines;
  std::string userId;
  OrderedMap<std::string, std::string> keys;
};

CrashReporter& TheCrashReporter();

}  // namespace engine
