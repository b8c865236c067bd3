#pragma once

#include "libs/base/Console.h"
#include "libs/logging/LogManager.h"

namespace logging {

// Shows what the libraries log on the console: "[Warning] [Http]: …".
class EngineConsoleLogger : public ILogHandler {
 public:
  void Log(std::string_view tag, LogLevel logLevel, std::string_view message) override;
  static LogLevel TypeToLevel(ConsoleKind type);

 protected:
  std::string _lastEngineLog;
};

// Works in both directions: what is written to the console also reaches the libraries' log, under the tag
// "Engine".
class EngineLogHandler : public EngineConsoleLogger, public Tracked {
 public:
  // For lines of at least this level, the trace is logged, too.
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
