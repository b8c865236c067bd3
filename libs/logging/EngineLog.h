#pragma once

#include <memory>

#include "libs/base/OrderedMap.h"
#include "libs/logging/ILog.h"

namespace logging {

// Writes the game's log to the console, from a lowest level up: "12:30:05: [Warning][Shop] closed".
class EngineLog : public ILog {
 public:
  explicit EngineLog(LogLevels minLogLevel = LogLevels::Info) : _minLogLevel(minLogLevel) {}
  const std::string& GetLastLogMessage() const override { return _lastLogMessage; }

  static std::string LineOf(LogLevels level, std::string_view tag, std::string_view subtag,
                            std::string_view message);

 protected:
  bool Write(LogLevels level, std::string_view tag, std::string_view subtag,
             std::string_view message) override;

 private:
  LogLevels _minLogLevel;
  std::string _lastLogMessage;
};

// Keeps lines of certain tags from the log behind it. Tags that it doesn't know pass.
class LogFilter : public ILog {
 public:
  LogFilter(std::unique_ptr<ILog> log, OrderedMap<std::string, bool> logTags)
      : _log(std::move(log)), _logTags(std::move(logTags)) {}
  const std::string& GetLastLogMessage() const override { return _lastLogMessage; }

 protected:
  bool Write(LogLevels level, std::string_view tag, std::string_view subtag,
             std::string_view message) override;

 private:
  std::unique_ptr<ILog> _log;
  OrderedMap<std::string, bool> _logTags;
  std::string _lastLogMessage;
};

}  // namespace logging
