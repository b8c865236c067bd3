#include "social_sdk/common/Log.h"

#include "libs/base/ResettableSingleton.h"
#include "social_sdk/common/Loggers.h"

namespace social_sdk {

namespace {
struct LogState {
  KinswayLoggerSettings settings;
  std::shared_ptr<IKinswayLogger> logger;
};
}  // namespace

KinswayLoggerSettings& Log::settings() { return ResettableSingleton<LogState>().settings; }

const std::shared_ptr<IKinswayLogger>& Log::logger() {
  std::shared_ptr<IKinswayLogger>& logger = ResettableSingleton<LogState>().logger;
  if (!logger) logger = std::make_shared<EngineKinswayLogger>();
  return logger;
}

void Log::SetLogger(std::shared_ptr<IKinswayLogger> logger) {
  ResettableSingleton<LogState>().logger = std::move(logger);
}

void Log::WriteWarning(const std::string& text) {
  if (settings().warningsAsErrors)
    WriteError(text);
  else
    logger()->LogWarning(settings().tag, text);
}

void Log::WriteError(const std::string& text) {
  if (settings().shouldThrow)
    logger()->LogError(settings().tag, text);
  else
    Trace("Error: " + text);
}

void Log::Exception(const ErrorPtr& error, std::optional<std::string> message) {
  std::string text = error ? error->Describe() : "null";
  if (!settings().shouldThrow) return Trace("Exception: " + text);
  logger()->LogException(settings().tag, message ? *message + "\n" + text : text);
}

}  // namespace social_sdk
