#pragma once

#include "libs/base/Console.h"
#include "libs/logging/LogManager.h"

namespace logging {

// Writes the records of the libraries' log to the console: "[Warning] [Http]: …".
class EngineConsoleLogger : public ILogHandler {
 public:
  void Log(std::string_view tag, LogLevel logLevel, std::string_view message) override;
  static LogLevel TypeToLevel(ConsoleKind type);

 protected:
  std::string _lastEngineLog;
};

// Connects console and libraries' log in both directions: the console's lines get the tag "Engine".
class EngineLogHandler : public EngineConsoleLogger, public Tracked {
 public:
  // Console lines of at least this level are logged with their stack trace.
  explicit EngineLogHandler(LogLevel stacktraceLogLevel = LogLevel::Debug)
      : _stacktraceLogLevel(stacktraceLogLevel) {}

  void Init() override { TheConsole().onLine.Add(this, &EngineLogHandler::HandleEngineLog); }
  void Uninit() override { TheConsole().onLine.Remove(this, &EngineLogHandler::HandleEngineLog); }
  void Log(std::string_view tag, LogLevel logLevel, std::string_view message) override;

 private:
  void HandleEngineLog(const ConsoleLine& line);

  LogLevel _stacktraceLogLevel;
};

}  // namespace logging
