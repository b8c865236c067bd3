#pragma once

#include <string>
#include <string_view>

#include "libs/base/Ref.h"
#include "libs/base/Text.h"
#include "libs/logging/LogLevels.h"

namespace logging {

// The log that services use. A line's tag says who wrote it. If a log drops a line because of its tag or
// level, the writing function returns false.
//
//   _log->LogFormat("EventDispatcher", "{0} handlers for {1}", count, name);
class ILog : public Tracked {
 public:
  virtual ~ILog() = default;

  // Write a line under a tag, or under "tag:subtag". The default level is Info.
  bool Log(std::string_view tag, std::string_view message) {
    return Write(LogLevels::Info, tag, {}, message);
  }
  bool Log(std::string_view tag, std::string_view subtag, std::string_view message) {
    return Write(LogLevels::Info, tag, subtag, message);
  }
  bool Log(LogLevels level, std::string_view tag, std::string_view message) {
    return Write(level, tag, {}, message);
  }
  bool Log(LogLevels level, std::string_view tag, std::string_view subtag, std::string_view message) {
    return Write(level, tag, subtag, message);
  }
  bool LogError(std::string_view tag, std::string_view message) {
    return Write(LogLevels::Error, tag, {}, message);
  }
  bool LogError(std::string_view tag, std::string_view subtag, std::string_view message) {
    return Write(LogLevels::Error, tag, subtag, message);
  }

  // Write `format` with the values in place of "{0}", "{1}" and so on.
  template <class... Args>
  bool LogFormat(std::string_view tag, std::string_view format, const Args&... args) {
    return Write(LogLevels::Info, tag, {}, Format(format, args...));
  }
  template <class... Args>
  bool LogFormat(LogLevels level, std::string_view tag, std::string_view format, const Args&... args) {
    return Write(level, tag, {}, Format(format, args...));
  }
  template <class... Args>
  bool LogErrorFormat(std::string_view tag, std::string_view format, const Args&... args) {
    return Write(LogLevels::Error, tag, {}, Format(format, args...));
  }

  // The latest line, even if it was dropped because of its tag or level. Empty if the log was muted.
  virtual const std::string& GetLastLogMessage() const = 0;
  // The latest lines that were written. Empty if this log doesn't store lines.
  virtual std::string GetTempLog() const { return {}; }

  // A muted log writes nothing, and the console drops all lines but exceptions.
  virtual bool mute() const = 0;
  virtual void SetMute(bool mute) = 0;

 protected:
  virtual bool Write(LogLevels level, std::string_view tag, std::string_view subtag,
                     std::string_view message) = 0;
};

}  // namespace logging
