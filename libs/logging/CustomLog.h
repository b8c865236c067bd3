#pragma once

#include <functional>
#include <source_location>
#include <string>
#include <string_view>

#include "libs/base/Errors.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"
#include "libs/logging/LogLevels.h"

namespace logging {

class CustomMemoryLogHandler;
class ILog;

// An error that is reported to the publisher.
struct RemoteError {
  std::string message;
  bool withFullLog = false;  // with all that the memory log holds
  OrderedMap<std::string, std::string> additionalFields;
};

// The log that game code writes to. Each line carries the file and line it was written from, by itself:
//
//   CustomLog::LogWarning(Format("customer {0} has no view", id));
//
// Call it from the main thread, at any time: before the game's services exist the lines go to the console
// alone. Beside the console, the latest megabyte of all that is logged is kept in memory for the publisher's
// support.
class CustomLog {
 public:
  using Place = std::source_location;

  // These write one line, from the least to the most serious kind.
  static void LogDebug(std::string_view message, Place place = Place::current());
  static void Log(std::string_view message, Place place = Place::current());
  static void LogWarning(std::string_view message, Place place = Place::current());
  static void LogError(std::string_view message, Place place = Place::current());
  static void LogEditorOnly(LogLevels level, std::string_view message, Place place = Place::current());
  // Like Log, for a line that takes long to make and is seldom read. While the console prints nothing, only
  // the memory log gets it, and makes it when it is read. `length` is about how long it will be.
  static void LogLazily(std::function<std::string()> makeMessage, size_t length,
                        Place place = Place::current());

  // Writes an error that also goes to the remote log service, with the memory log if asked.
  enum class FullLog { leftOut, attached };
  static void LogErrorWithRovlogs(std::string_view message, FullLog fullLog = FullLog::leftOut,
                                  Place place = Place::current());
  static void LogException(const Error& error, Place place = Place::current());
  static void LogException(const ErrorPtr& error, Place place = Place::current());
  // For a command of the initial sync whose handling failed; `cmd` is its wire name.
  static void LogSyncException(const ErrorPtr& error, std::string_view cmd, Place place = Place::current());
  // The key of the server's journal, which every remote error carries from now on.
  static void SetJournalKey(std::string key);

  // Keeps what the console shows in the memory log, and shows what the libraries log. Start-up begins with
  // it; calling it again does no harm.
  static void Init();
  // The log that all lines go to. `find` is called with the next line, and returns the game's own log. Until
  // then, and while it returns none, that is the console.
  static ILog& log();
  static void SetLog(std::function<Ref<ILog>()> find);
  static CustomMemoryLogHandler& memoryLogHandler();

  // The remote log service listens here: to errors, and to exceptions that the console showed.
  static Event<const RemoteError&>& onRemoteError();
  static Event<const std::string&>& onException();
};

}  // namespace logging
