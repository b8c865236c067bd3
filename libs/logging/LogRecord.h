#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "libs/base/Clock.h"
#include "libs/logging/LogManager.h"

namespace logging {

// One line of a log that is kept in memory.
struct LogRecord {
  int64_t Time = 0;  // Unix seconds
  std::string Tag;
  LogLevel Level = LogLevel::Undefined;
  std::string Message;
  std::function<std::string()> makeMessage;  // if set, makes the message when the record is read
  int32_t Size = 0;                          // an estimate of the record's memory, in bytes

  LogRecord() = default;
  // Makes a record with the current time.
  LogRecord(std::string_view tag, LogLevel level, std::string_view message);

  // Reads a line of a FileLogHandler, with the time in the device's zone. Other texts raise a FormatError.
  explicit LogRecord(std::string_view line);

  // "[2026-03-01 12:30:05] [Shop] [Warning] closed\n", in UTC, unlike log files.
  std::string ToText() const;
  static std::string ToLogLine(const DateTime& time, std::string_view tag, LogLevel level,
                               std::string_view message);
};

}  // namespace logging
