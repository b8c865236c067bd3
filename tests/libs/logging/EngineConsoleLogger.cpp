/*
 * Checks that EngineLogHandler passes lines both ways between the console and LogManager, without
 * sending a line back to where it came from. A listener records the console's side, a memory
 * handler the manager's side.
 */
#include "libs/logging/EngineConsoleLogger.h"

#include <doctest/doctest.h>

#include "libs/logging/MemoryLogHandler.h"

using namespace logging;

TEST_CASE("the console and the libraries' log get each other's lines once") {
  auto handler = std::make_shared<EngineLogHandler>();
  std::vector<std::string> shown;
  auto listening =
      base::TheConsole().onLine.Add([&](const base::ConsoleLine& line) { shown.push_back(line.text); });
  LogManager::Instance().RegisterLogHandler(handler);
  auto memory = std::make_shared<MemoryLogHandler>();
  LogManager::Instance().RegisterLogHandler(memory);
  base::TheConsole().Write(base::ConsoleKind::plain, "from the engine");
  LogManager::Instance().Log("Http", LogLevel::Info, "from a library");
  // From here on the console still shows its lines, but they no longer reach the memory log, which
  // stays at two records.
  LogManager::Instance().UregisterAll();
  base::TheConsole().Write(base::ConsoleKind::plain, "unheard");
  CHECK(shown == std::vector<std::string>{"from the engine", "[Info] [Http]: from a library", "unheard"});
  REQUIRE(memory->LogRecords().size() == 2);
  CHECK(memory->LogRecords()[0].Tag == "Engine");
  CHECK(memory->LogRecords()[0].Message == "from the engine");
}
