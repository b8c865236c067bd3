/*
 * Converts between records in memory and lines of the form "[time] [tag] [level] message". Reading
 * takes the time as local while ToText writes UTC, so a record that goes through both is shifted
 * by the device's offset.
 */
#include "libs/logging/LogRecord.h"

#include <cstdio>

#include "libs/base/Errors.h"
#include "libs/base/Text.h"

namespace logging {

// Size counts two bytes for each UTF-16 unit, plus 16: the tag "Shop" with the message "closed"
// gives 16 + 2 * (6 + 4) = 36.
LogRecord::LogRecord(std::string_view tag, LogLevel level, std::string_view message)
    : Time(int64_t(TheClock().utcNow())),
      Tag(tag),
      Level(level),
      Message(message),
      Size(int32_t(16 + 2 * (Utf16Length(message) + Utf16Length(tag)))) {}

LogRecord::LogRecord(std::string_view line) {
  std::string_view rest = line, parts[3];  // time, tag, level
  for (std::string_view& part : parts) {
    // A part ends at the first "] ", so a tag can't contain these two characters. Later ones are
    // left alone, since the message is whatever remains after three parts.
    size_t end = rest.find("] ");
    if (!rest.starts_with('[') || end == std::string_view::npos)
      throw FormatError("Can't parse log line: " + std::string(line));
    part = rest.substr(1, end - 1);
    rest.remove_prefix(end + 2);
  }
  DateTime time;
  if (std::sscanf(std::string(parts[0]).c_str(), "%d-%d-%d %d:%d:%d", &time.year, &time.month, &time.day,
                  &time.hour, &time.minute, &time.second) != 6)
    throw FormatError(Format("Can't parse {0} as DateTime", parts[0]));
  time.utcOffset = TheClock().utcOffset();
  std::optional<LogLevel> level = ParseEnum<LogLevel>(parts[2]);
  if (!level) throw FormatError(Format("Can't parse {0} as LogLevel", parts[2]));
  Time = int64_t(time.ToUnix());
  Tag = parts[1];
  Level = *level;
  Message = rest;
}

std::string LogRecord::ToText() const {
  // `makeMessage` takes precedence over `Message` and is called again for each reading.
  return ToLogLine(DateTime::FromUnix(double(Time)), Tag, Level, makeMessage ? makeMessage() : Message);
}

std::string LogRecord::ToLogLine(const DateTime& time, std::string_view tag, LogLevel level,
                                 std::string_view message) {
  return Format("[{0}] [{1}] [{2}] {3}\n", time.ToText("yyyy-MM-dd HH:mm:ss"), tag, level, message);
}

}  // namespace logging
