#include "libs/logging/EngineConsoleLogger.h"

#include <doctest/doctest.h>

using namespace logging;

TEST_CASE("the console and the libraries' log hear each other once") {
  auto handler = std::make_shared<EngineLogHandler>();
  std::vector<std::string> shown;
  auto listening =
      base::TheConsole().onLine.Add([&](const base::ConsoleLine& line) { shown.push_back(line.text); });
  LogManager::Instance().RegisterLogHandler(handler);
  base::TheConsole().Write(base::ConsoleKind::plain, "from the engine");
  LogManager::Instance().Log("Http", LogLevel::Info, "from a library");
  LogManager::Instance().UregisterAll();
  base::TheConsole().Write(base::ConsoleKind::plain, "unheard");
  CHECK(shown == std::vector<std::string>{"from the engine", "[Info] [Http]: from a library", "unheard"});
}
