/*
 * Passes the game's lines to a log that is looked up on demand, or to a console log until one is
 * found. Console lines come back through an event and are kept in memory; a line that the log
 * refused is stored there directly. Errors for the publisher go out as events. The functions share
 * one state object, and Init connects it to the console.
 */
#include "libs/logging/CustomLog.h"

#include "libs/base/CatchAndLog.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/logging/EngineConsoleLogger.h"
#include "libs/logging/EngineLog.h"
#include "libs/logging/MemoryLogHandler.h"

namespace logging {

namespace {

constexpr std::string_view MEMORY_LOG_TAG = "M";

// Reports to the publisher every error that is logged with the LogManager.
class RovlogsErrorLogger : public ILogHandler {
 public:
  void Log(std::string_view tag, LogLevel logLevel, std::string_view message) override {
    if (logLevel > LogLevel::Warning) CustomLog::onRemoteError().Raise({std::string(message), true, {}});
  }
};

struct State : Tracked {
  EngineLog console;
  Ref<ILog> log;
  std::function<Ref<ILog>()> findLog;
  CustomMemoryLogHandler memoryLogHandler;
  std::string journal_hkey;
  Event<const RemoteError&> onRemoteError;
  Event<const std::string&> onException;

  void OnConsoleLine(const ConsoleLine& line) {
    LogLevel level = EngineConsoleLogger::TypeToLevel(line.kind);
    std::string text = line.text;
    // Warnings and plain lines are kept without their trace. For an exception, the text with the
    // trace is also what onException passes on.
    if (level >= LogLevel::Error && !line.trace.empty()) text += "\n" + line.trace;
    memoryLogHandler.Log(MEMORY_LOG_TAG, level, text);
    if (line.kind == ConsoleKind::exception) onException.Raise(text);
  }
};

State& TheState() { return ResettableSingleton<State>(); }

std::string TagOf(const CustomLog::Place& place) {
  std::string_view path = place.file_name();
  return Format("{0}:{1}", path.substr(path.find_last_of("/\\") + 1), place.line());
}

// Writes a line to the log. If the log drops it because of its level or tag, the log in memory still gets it.
void Write(LogLevels level, LogLevel levelWhenRefused, std::string_view message,
           const CustomLog::Place& place) {
  ILog& log = CustomLog::log();
  // A written line isn't added here, because it comes back through OnConsoleLine and would be
  // stored twice.
  if (!log.Log(level, TagOf(place), message))
    TheState().memoryLogHandler.Log(MEMORY_LOG_TAG, levelWhenRefused, log.GetLastLogMessage());
}

}  // namespace

void CustomLog::LogDebug(std::string_view message, Place place) {
  Write(LogLevels::Debug, LogLevel::Debug, message, place);
}
// A refused line is stored as Debug, the level that a written Info line also gets when it returns
// from the console as plain.
void CustomLog::Log(std::string_view message, Place place) {
  Write(LogLevels::Info, LogLevel::Debug, message, place);
}
void CustomLog::LogWarning(std::string_view message, Place place) {
  Write(LogLevels::Warning, LogLevel::Warning, message, place);
}
void CustomLog::LogError(std::string_view message, Place place) {
  Write(LogLevels::Error, LogLevel::Error, message, place);
}
void CustomLog::LogEditorOnly(LogLevels level, std::string_view message, Place place) {
  Write(level, LogLevel::Debug, message, place);
}

void CustomLog::LogLazily(std::function<std::string()> makeMessage, size_t length, Place place) {
  if (TheConsole().printing) return Log(makeMessage(), place);
  LogRecord record(MEMORY_LOG_TAG, LogLevel::Debug, "");
  // The text doesn't exist yet, so its size is estimated: a length of 500 adds 1000, unless the
  // cap is lower. The cap comes before the cast, to bound the number that is narrowed.
  record.Size += int32_t(2 * std::min<size_t>(length, MemoryLogHandler::defaultSize));
  // Runs later, perhaps after the caller has returned, so it owns `make` and a copy of `place`.
  // Whatever the function refers to must still exist then.
  record.makeMessage = [make = std::move(makeMessage), place] {
    return Format("[{0}] {1}", TagOf(place), make());
  };
  TheState().memoryLogHandler.Add(std::move(record));
}

void CustomLog::LogErrorWithRovlogs(std::string_view message, FullLog fullLog, Place place) {
  // Written before the event is raised, so that the log in memory can already contain this line
  // when a listener attaches it.
  log().LogError(TagOf(place), message);
  RemoteError error{std::string(message), fullLog == FullLog::attached};
  error.additionalFields = {{"error_title", std::string(FunctionName(place))},
                            {"sourceFilePath", place.file_name()},
                            {"sourceLineNumber", std::to_string(place.line())},
                            {"journal_hkey", TheState().journal_hkey}};
  onRemoteError().Raise(error);
}

void CustomLog::LogException(const Error& error, Place place) {
  // `place` is passed on, because the default argument would name this file instead of the
  // caller's.
  LogErrorWithRovlogs(Format("Exception: {0} \n [Stack]: {1}", error.message(), error.Describe()),
                      FullLog::attached, place);
}

void CustomLog::LogException(const ErrorPtr& error, Place place) { LogException(*error, place); }

void CustomLog::LogSyncException(const ErrorPtr& error, std::string_view cmd, Place place) {
  LogErrorWithRovlogs(
      Format("SyncException ({0}): {1} [Stack]: {2}", cmd, error->message(), error->Describe()),
      FullLog::attached, place);
}

void CustomLog::SetJournalKey(std::string key) { TheState().journal_hkey = std::move(key); }

void CustomLog::Init() {
  LogManager& manager = LogManager::Instance();
  manager.UregisterAll();
  manager.RegisterLogHandler(std::make_shared<EngineConsoleLogger>());
  manager.RegisterLogHandler(std::make_shared<RovlogsErrorLogger>());
  // This also brings the libraries' records into memory: EngineConsoleLogger writes them to the
  // console, whose lines arrive in OnConsoleLine.
  TheConsole().onLine.Add(&TheState(), &State::OnConsoleLine);
}

ILog& CustomLog::log() {
  State& state = TheState();
  if (!state.log && state.findLog) {
    // Lines that `find` itself writes go to the console.
    auto find = std::exchange(state.findLog, nullptr);
    CatchAndLog("the game's log", [&] { state.log = find(); });
    // Put back, so that a search without a result is repeated at the next call. While it was
    // empty, a nested log() could not start the same search again.
    state.findLog = std::move(find);
  }
  return state.log ? *state.log : state.console;
}

void CustomLog::SetLog(std::function<Ref<ILog>()> find) {
  TheState().findLog = std::move(find);
  // Forces a new search; otherwise the log found earlier would stay in use.
  TheState().log = nullptr;
}

CustomMemoryLogHandler& CustomLog::memoryLogHandler() { return TheState().memoryLogHandler; }
Event<const RemoteError&>& CustomLog::onRemoteError() { return TheState().onRemoteError; }
Event<const std::string&>& CustomLog::onException() { return TheState().onException; }

}  // namespace logging
