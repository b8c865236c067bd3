#pragma once

#include <string>
#include <vector>

#include "libs/base/OrderedMap.h"
#include "libs/logging/LogManager.h"

namespace logging {

// A table with a log level for each tag. The table can be stored as JSON.
class SerializableLogLevelsProvider {
 public:
  bool HasLogLevel(std::string_view tag) const { return _levels.Contains(tag); }
  LogLevel GetLogLevel(std::string_view tag) const;  // Info if no level was set
  void SetLogLevel(std::string tag, LogLevel level) { _levels.Set(std::move(tag), level); }
  std::vector<std::string> GetTags() const;

  // The table as JSON: {"Shop": 3} if the tag "Shop" has the level Warning. If SetData can't read the text,
  // it raises a SerializationException and changes nothing.
  std::string GetData() const;
  void SetData(std::string_view json);
  std::string ToString() const;

 private:
  OrderedMap<std::string, LogLevel> _levels;
};

}  // namespace logging
