#pragma once

#include <string>
#include <string_view>

#include "libs/base/Ref.h"
#include "libs/base/Text.h"
#include "libs/logging/LogLevels.h"

namespace logging {

// The log that services use. The tag of a line says who has written it. A log may drop lines because of their
// tag or level. The functions that write a line then return false.
//
//   _log->LogFormat("EventDispatcher", "{0} handlers for {1}", count, name);
class ILog : public Tracked {
 public:
  virtual ~ILog() = default;

  // Write a line under a tag, or under "tag:subtag". If Log gets no level, the line's level is Info.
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

  // Write a line whose message is `format`, with the values in place of "{0}", "{1}" and so on.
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

  // The latest line, even if it was dropped because of its tag or level. Empty if this line
  // came while the log was muted.
  virtual const std::string& GetLastLogMessage() const = 0;
  // The latest lines that were written. Empty if this log doesn't store lines.
  virtual std::string GetTempLog() const { return {}; }

  // While the log is muted, it writes nothing. Lines that other code writes to the console are dropped, too,
  // except exceptions.
  virtual bool mute() const = 0;
  virtual void SetMute(bool mute) = 0;

 protected:
  virtual bool Write(LogLevels level, std::string_view tag, std::string_view subtag,
                     std::string_view message) = 0;
};

}  // namespace logging
