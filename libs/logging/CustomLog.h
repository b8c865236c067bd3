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
  bool withFullLog = false;  // whether the memory log is sent along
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

  // These write one line, from the least to the most serious kind.
  static void LogDebug(std::string_view message, Place place = Place::current());
  static void Log(std::string_view message, Place place = Place::current());
  static void LogWarning(std::string_view message, Place place = Place::current());
  static void LogError(std::string_view message, Place place = Place::current());
  static void LogEditorOnly(LogLevels level, std::string_view message, Place place = Place::current());
  // Like Log, for messages that take long to make and are seldom read. While the console prints nothing,
  // `makeMessage` is called only when somebody reads the memory log. `length` is the message's approximate
  // length.
  static void LogLazily(std::function<std::string()> makeMessage, size_t length,
                        Place place = Place::current());

  // Writes an error that also goes to the remote log service, together with the memory log if `attached`.
  enum class FullLog { leftOut, attached };
  static void LogErrorWithRovlogs(std::string_view message, FullLog fullLog = FullLog::leftOut,
                                  Place place = Place::current());
  static void LogException(const Error& error, Place place = Place::current());
  static void LogException(const ErrorPtr& error, Place place = Place::current());
  // Reports that a command of the initial sync could not be handled; `cmd` is its wire name.
  static void LogSyncException(const ErrorPtr& error, std::string_view cmd, Place place = Place::current());
  // Sets the key of the server's journal, which LogErrorWithRovlogs and LogException add to their errors.
  static void SetJournalKey(std::string key);

  // Connects this log and the libraries' log with the console. Start-up calls it first, because it replaces
  // all handlers of the libraries' log.
  static void Init();
  // The log that all lines go to. SetLog sets a function that finds the game's own log. While that function
  // returns an empty reference, lines go to the console, and it is called again at the next line.
  static ILog& log();
  static void SetLog(std::function<Ref<ILog>()> find);
  static CustomMemoryLogHandler& memoryLogHandler();

  // For the remote log service: raised for errors that it should get, and for exceptions on the console.
  static Event<const RemoteError&>& onRemoteError();
  static Event<const std::string&>& onException();
};

}  // namespace logging
