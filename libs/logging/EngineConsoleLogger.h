#pragma once

#include "libs/logging/LogManager.h"

namespace logging {

// Shows what the libraries log on the console: "[Warning] [Http]: …".
class EngineConsoleLogger : public ILogHandler {
 public:
  void Log(std::string_view tag, LogLevel logLevel, std::string_view message) override;

 private:
  std::string _lastEngineLog;
};

}  // namespace logging
