/*
 * Runs the log handlers against real files and the console. The tests that write files get a
 * temporary folder from the Folder fixture, which removes it at the end, and read the results back
 * as plain text. The shared LogManager and console connect loggers, handlers and listeners.
 */
#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>

#include "libs/base/Clock.h"
#include "libs/logging/EngineConsoleLogger.h"
#include "libs/logging/FileLogHandler.h"
#include "libs/logging/LocalOutputLogThread.h"
#include "libs/logging/LogRecord.h"
#include "libs/logging/Logger.h"

using namespace logging;

namespace {

struct Folder {
  std::string path = std::filesystem::temp_directory_path() / "logging-XXXXXX";
  // mkdtemp replaces the six X's inside the string itself, so `path` has the real name of the new
  // folder afterwards.
  Folder() { REQUIRE(mkdtemp(path.data())); }
  ~Folder() { std::filesystem::remove_all(path); }
  std::string Read(const std::string& name) const {
    // A file that doesn't exist yet reads as an empty text, so the last test can look for its file
    // before it is there.
    std::ifstream file(path + "/" + name);
    return {std::istreambuf_iterator<char>(file), {}};
  }
};

// The tag comes from the name of the type: ShopLogger logs as "KeelstoneShop".
struct ShopLogger : KeelstoneLogger<ShopLogger> {};

}  // namespace

TEST_CASE_FIXTURE(Folder, "the libraries' log goes round a ring of files, and its lines can be read back") {
  base::TheClock().SetByHand(1'000'000'000, 3600);
  LogManager& manager = LogManager::Instance();
  manager.RegisterLogHandler(
      std::make_shared<FileLogHandler>(FileLogHandler::Settings{path, "shop", "The shop", 60, 2}));
  ShopLogger::LogInfo("{0} customers", 1);
  ShopLogger::LogInfo("{0} customers", 2);
  ShopLogger::LogWarning("{0} customers", 3);
  CHECK(Read("shop_0.log") ==
        "The shop\n\n[2001-09-09 02:46:40] [KeelstoneShop] [Info] 1 customers\n"
        "[2001-09-09 02:46:40] [KeelstoneShop] [Info] 2 customers\n");
  // The second file starts with the same header of 10 characters, which has to be skipped before
  // the line can be parsed.
  LogRecord record(Read("shop_1.log").substr(10));
  CHECK(record.Time == 1'000'000'000);
  CHECK(record.Tag == "KeelstoneShop");
  CHECK(record.Level == LogLevel::Warning);
  CHECK(record.Message == "3 customers\n");
  CHECK_THROWS_WITH(LogRecord("[x] [Shop] [Info] a"), "Can't parse x as DateTime");
}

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
  // A line that the handler passes on must not come back as a second copy. After UregisterAll the
  // console still reaches its own listener.
  CHECK(shown == std::vector<std::string>{"from the engine", "[Info] [Http]: from a library", "unheard"});
}

TEST_CASE_FIXTURE(Folder, "the file of the last run is kept beside the new one") {
  LocalOutputLogThread log(path + "/logs");
  for (const char* text : {"first", "second", "third"}) {
    REQUIRE(log.startLogging());
    // The item reaches the file in the background, so the loop below reads the file until the
    // trace, the end of the item, is there. Only then is the log stopped.
    log.addLogItem({text, "trace", base::ConsoleKind::warning});
    while (Read("logs/output.log").find("trace\n") == std::string::npos) std::this_thread::yield();
    log.stopLogging();
  }
  // Each start moves the last file aside, so after three runs the old file is from the second run
  // and the first run's text has been replaced.
  CHECK(Read("logs/output_old.log").find("warning: second\ntrace\n") != std::string::npos);
  CHECK(Read("logs/output.log").find("warning: third\ntrace\n") != std::string::npos);
}
