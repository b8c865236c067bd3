#pragma once

#include <string>
#include <vector>

#include "libs/base/OrderedMap.h"

namespace engine {

// Reports to the publisher what happened before a crash.
class CrashReporter {
 public:
  void Log(std::string line) { lines.push_back(std::move(line)); }
  void SetUserId(std::string id) { userId = std::move(id); }
  void SetKey(std::string key, std::string value) { keys.Set(std::move(key), std::move(value)); }

  // This simulated service only stores the reports.
  std::vector<std::string> lines;
  std::string userId;
  OrderedMap<std::string, std::string> keys;
};

CrashReporter& TheCrashReporter();

}  // namespace engine
