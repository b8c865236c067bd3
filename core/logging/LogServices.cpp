/*
 * Builds the log from the client's settings and connects CustomLog to it. Both the settings and
 * the log are looked up only on demand, so the order of registration doesn't matter here.
 */
#include "core/logging/LogServices.h"

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/EngineLog.h"
#include "libs/logging/MemoryLogHandler.h"

namespace core {

std::shared_ptr<ILog> LogFactory::Create(const LogSettings& settings) {
  auto log = std::make_unique<EngineLog>(settings.minLogLevel);
  if (!settings.enableLogFilter || settings.logTags.empty()) return log;
  return std::make_shared<LogFilter>(std::move(log), settings.logTags);
}

void LogServices::RegisterServices(IIoC& ioc) {
  ioc.Register<ILog>([&ioc] {
    // May be null; then the defaults of LogSettings apply, without filter and chunks.
    Ref<ILogSettings> known = ioc.GetClass<ILogSettings>(true);
    LogSettings settings = known ? known->logSettings() : LogSettings();
    CustomLog::memoryLogHandler().SetChunkCount(settings.tempLogStorageCount);
    return LogFactory::Create(settings);
  });
  CustomLog::SetLog([] { return TheGame::ioc().TryGetClass<ILog>(); });
}

}  // namespace core
