/*
 * Carries lines between the libraries' log and the console, and translates between levels and
 * console kinds. Both directions remember the last line that crossed. If it comes back as a
 * message, it is dropped once, which stops an endless echo.
 */
#include "libs/logging/EngineConsoleLogger.h"

#include "libs/base/Text.h"

namespace logging {

namespace {

ConsoleKind LevelToType(LogLevel level) {
  // Exception also becomes an error line, so TypeToLevel turns it back into Error.
  if (level >= LogLevel::Error) return ConsoleKind::error;
  return level == LogLevel::Warning ? ConsoleKind::warning : ConsoleKind::plain;
}

}  // namespace

LogLevel EngineConsoleLogger::TypeToLevel(ConsoleKind type) {
  switch (type) {
    case ConsoleKind::plain:
      return LogLevel::Debug;
    case ConsoleKind::warning:
      return LogLevel::Warning;
    case ConsoleKind::error:
      return LogLevel::Error;
    case ConsoleKind::exception:
      return LogLevel::Exception;
  }
  return LogLevel::Undefined;
}

void EngineConsoleLogger::Log(std::string_view tag, LogLevel logLevel, std::string_view message) {
  // A line from the console isn't written there again.
  if (!_lastEngineLog.empty() && message == _lastEngineLog) {
    _lastEngineLog.clear();
    return;
  }
  std::string line = Format("[{0}] [{1}]: {2}", logLevel, tag, message);
  // Set before writing, because a listener may pass the line back while Write still runs.
  _lastEngineLog = line;
  TheConsole().Write(LevelToType(logLevel), line);
}

void EngineLogHandler::Log(std::string_view tag, LogLevel logLevel, std::string_view message) {
  // This handler listens to the console, but must not hear its own line.
  Uninit();
  EngineConsoleLogger::Log(tag, logLevel, message);
  Init();
}

void EngineLogHandler::HandleEngineLog(const ConsoleLine& line) {
  bool withTrace = TypeToLevel(line.kind) >= _stacktraceLogLevel && !line.trace.empty();
  _lastEngineLog = withTrace ? line.text + "\n" + line.trace : line.text;
  // Passes a copy: this handler's own Log clears `_lastEngineLog`, and a view of it would not
  // survive that.
  LogManager::Instance().Log("Engine", TypeToLevel(line.kind), std::string(_lastEngineLog));
}

}  // namespace logging
