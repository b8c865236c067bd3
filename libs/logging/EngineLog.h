#pragma once

#include <deque>
#include <memory>

#include "libs/base/OrderedMap.h"
#include "libs/logging/ILog.h"

namespace logging {

// Writes the game's log to the console, from a minimum level up: "12:30:05: [Warning][Shop] closed".
class EngineLog : public ILog {
 public:
  explicit EngineLog(LogLevels minLogLevel = LogLevels::Info, size_t tempLogStorageCount = 0)
      : _minLogLevel(minLogLevel), _tempLogStorageCount(tempLogStorageCount) {}
  const std::string& GetLastLogMessage() const override { return _lastLogMessage; }
  std::string GetTempLog() const override;
  bool mute() const override { return _mute; }
  void SetMute(bool mute) override;
  bool NeedToLogToConsole(LogLevels level) const { return level >= _minLogLevel; }

  static std::string LineOf(LogLevels level, std::string_view tag, std::string_view subtag,
                            std::string_view message);

 protected:
  bool Write(LogLevels level, std::string_view tag, std::string_view subtag,
             std::string_view message) override;

 private:
  LogLevels _minLogLevel;
  size_t _tempLogStorageCount;
  std::deque<std::string> _queue;
  bool _mute = false;
  std::string _lastLogMessage;
};

// Drops lines whose tag is false in `logTags`, and passes all others on to another log.
class LogFilter : public ILog {
 public:
  LogFilter(std::unique_ptr<ILog> log, OrderedMap<std::string, bool> logTags)
      : _log(std::move(log)), _logTags(std::move(logTags)) {}
  bool mute() const override { return _log->mute(); }
  void SetMute(bool mute) override { _log->SetMute(mute); }
  const std::string& GetLastLogMessage() const override { return _lastLogMessage; }

 protected:
  bool Write(LogLevels level, std::string_view tag, std::string_view subtag,
             std::string_view message) override;

 private:
  std::unique_ptr<ILog> _log;
  OrderedMap<std::string, bool> _logTags;
  std::string _lastLogMessage;
};

// Collects a long text for a log. Stays empty if the log was muted when this object was made.
class StringBuilderMuted {
 public:
  explicit StringBuilderMuted(const ILog& log) : _logMuted(log.mute()) {}
  StringBuilderMuted& Append(std::string_view text) {
    if (!_logMuted) _builder += text;
    return *this;
  }
  StringBuilderMuted& AppendLine(std::string_view text) { return Append(text).Append("\n"); }
  const std::string& ToString() const { return _builder; }

 private:
  bool _logMuted;
  std::string _builder;
};

}  // namespace logging
