#pragma once

#include "libs/base/OrderedMap.h"
#include "libs/base/Records.h"
#include "libs/logging/LogManager.h"

namespace logging {

// The levels of single tags, as a table that can be kept as JSON.
struct SerializableLogLevelsProvider {
  OrderedMap<std::string, LogLevel> levels;

  bool HasLogLevel(std::string_view tag) const { return levels.Contains(tag); }
  LogLevel GetLogLevel(std::string_view tag) const {
    const LogLevel* level = levels.Find(tag);
    return level ? *level : LogLevel::Info;
  }
  std::string GetData() const { return ToJson(*this); }
  void SetData(std::string_view json) { *this = FromJson<SerializableLogLevelsProvider>(json); }
  FIELDS(levels)
};

}  // namespace logging
