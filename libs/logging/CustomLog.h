#pragma once

#include <source_location>
#include <string>
#include <string_view>

#include "libs/base/Errors.h"
#include "libs/logging/LogLevels.h"

namespace logging {

// The log that game code writes to. Each line carries the file and line it was written from, by itself:
//
//   CustomLog::LogWarning(Format("customer {0} has no view", id));
//
// Call it from the main thread, at any time: before the game's services exist the lines go to the console
// alone.
class CustomLog {
 public:
  using Place = std::source_location;

  // One line of the log, of growing weight.
  static void LogDebug(std::string_view message, Place place = Place::current());
  static void Log(std::string_view message, Place place = Place::current());
  static void LogWarning(std::string_view message, Place place = Place::current());
  static void LogError(std::string_view message, Place place = Place::current());
  static void LogEditorOnly(LogLevels level, std::string_view message, Place place = Place::current());

  // Errors that the makers hear of: they also go to the remote log service, with what the memory log holds if
  // asked.
  enum class FullLog { leftOut, attached };
  static void LogErrorWithRovlogs(std::string_view message, FullLog fullLog = FullLog::leftOut,
                                  Place place = Place::current());
  static void LogException(const Error& error, Place place = Place::current());
  static void LogException(const ErrorPtr& error, Place place = Place::current());
  // For a command of the initial sync whose handling failed; `cmd` is its wire name.
  static void LogSyncException(const ErrorPtr& error, std::string_view cmd, Place place = Place::current());
  // The key of the server's journal, which every remote error carries from now on.
  static void SetJournalKey(std::string key);
};

}  // namespace logging
