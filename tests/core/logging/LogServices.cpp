/*
 * Checks that the log fetches its settings from the service container when a line is logged,
 * although reading them logs a line too, and that they apply from then on.
 */
#include "core/logging/LogServices.h"

#include <doctest/doctest.h>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "libs/base/Console.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/MemoryLogHandler.h"

using namespace core;

namespace {

struct Settings final : ILogSettings {
  Settings() { CustomLog::LogWarning("settings are read"); }  // writes to the log that is being set up
  LogSettings logSettings() const override {
    return {.minLogLevel = LogLevels::Error, .tempLogStorageCount = 3};
  }
};

}  // namespace

TEST_CASE("the first log line sets up the log by the settings") {
  TheGame::SetContent({.main = [](IIoC& ioc) {
    LogServices().RegisterServices(ioc);
    ioc.Register<ILogSettings>([] { return std::make_shared<Settings>(); });
  }});
  TheGame::ioc();
  std::string shown;
  auto listening = TheConsole().onLine.Add([&](const ConsoleLine& line) { shown += line.text + "\n"; });
  CustomLog::LogWarning("quiet");
  CustomLog::LogError("loud");
  // The listener was added after the container was made, so this text shows that a later log call
  // built the settings. It is a warning that still gets through, while "quiet", also a warning, is
  // already dropped by the level Error.
  CHECK(shown.find("settings are read") != std::string::npos);
  CHECK(shown.find("quiet") == std::string::npos);
  CHECK(shown.find("loud") != std::string::npos);
  CHECK(CustomLog::memoryLogHandler().GetPendingChunks().size() == 3);
}
