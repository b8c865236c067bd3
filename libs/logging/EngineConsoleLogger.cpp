#include "libs/logging/EngineConsoleLogger.h"

#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace logging {

namespace {

ConsoleKind KindOf(LogLevel level) {
  if (level >= LogLevel::Error) return ConsoleKind::error;
  return level == LogLevel::Warning ? ConsoleKind::warning : ConsoleKind::plain;
}

}  // namespace

void EngineConsoleLogger::Log(std::string_view tag, LogLevel logLevel, std::string_view message) {
  if (!_lastEngineLog.empty() && message == _lastEngineLog) {  // our own line, come back through the console
    _lastEngineLog.clear();
    return;
  }
  std::string line = Format("[{0}] [{1}]: {2}", logLevel, tag, message);
  _lastEngineLog = line;
  TheConsole().Write(KindOf(logLevel), line);
}

}  // namespace logging
