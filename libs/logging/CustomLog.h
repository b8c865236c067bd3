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
  bool withFullLog = false;  // whether to attach the log in memory
  OrderedMap<std::string, std::string> additionalFields;
};

// The log that game code writes to. Each line carries the file and line of the call:
//
//   CustomLog::LogWarning(Format("customer {0} has no view", id));
//
// Call it from the main thread, at any time: before the game's services exist, the lines go to the
// console. The latest megabyte of the log is also kept in memory, for the publisher's support.
class CustomLog {
 public:
  using Place = std::source_location;

  static void LogDebug(std::string_view message, Place place = Place::current());
  static void Log(std::string_view message, Place place = Place::current());
  static void LogWarning(std::string_view message, Place place = Place::current());
  static void LogError(std::string_view message, Place place = Place::current());
  static void LogEditorOnly(LogLevels level, std::string_view message, Place place = Place::current());
  // Writes a message that takes long to make and is seldom read. Unless the console prints, it is made only
  // when somebody reads the log in memory or listens to it. `length` is the message's approximate length.
  static void LogLazily(std::function<std::string()> makeMessage, size_t length,
                        Place place = Place::current());

  // Writes an error, and reports it to the publisher. `attached` adds the log in memory.
  enum class FullLog { leftOut, attached };
  static void LogErrorWithRovlogs(std::string_view message, FullLog fullLog = FullLog::leftOut,
                                  Place place = Place::current());
  static void LogException(const Error& error, Place place = Place::current());
  static void LogException(const ErrorPtr& error, Place place = Place::current());
  // Reports that a command with the player's state, sent after a connect, could not be handled. `cmd` is its
  // name in the protocol.
  static void LogSyncException(const ErrorPtr& error, std::string_view cmd, Place place = Place::current());
  // The key of the server's journal of this player. The functions above add it to their error reports.
  static void SetJournalKey(std::string key);

  // Sends lines of the LogManager to the console, and keeps lines of the console in memory. Call it first: it
  // removes all handlers of the LogManager.
  static void Init();
  // The log that this class writes to. SetLog sets a function that finds this log. As long as the function
  // returns an empty reference, lines go to the console, and the function is called again for each line.
  static ILog& log();
  static void SetLog(std::function<Ref<ILog>()> find);
  static CustomMemoryLogHandler& memoryLogHandler();

  // Raised for errors that should be reported to the publisher.
  static Event<const RemoteError&>& onRemoteError();
  // Raised for exceptions that are written to the console.
  static Event<const std::string&>& onException();
};

}  // namespace logging
