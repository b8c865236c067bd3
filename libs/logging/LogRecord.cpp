#include "libs/logging/LogRecord.h"

#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace logging {

LogRecord::LogRecord(std::string_view tag, LogLevel level, std::string_view message)
    : Time(int64_t(TheClock().utcNow())),
      Tag(tag),
      Level(level),
      Message(message),
      Size(int32_t(16 + 2 * (Utf16Length(message) + Utf16Length(tag)))) {}

std::string LogRecord::ToText() const {
  std::string time = DateTime::FromUnix(double(Time)).ToText("yyyy-MM-dd HH:mm:ss");
  return Format("[{0}] [{1}] [{2}] {3}\n", time, Tag, Level, Message);
}

}  // namespace logging
