/*
 * Runs a file log three times and checks that each start keeps the last run's file as
 * output_old.log, in place of an older one.
 */
#include "libs/logging/LocalOutputLogThread.h"

#include <doctest/doctest.h>

#include "engine/device/Device.h"
#include "engine/device/FileRoot.h"
#include "tests/engine/net/Waiting.h"

using namespace logging;

TEST_CASE("the log file of the last run is kept beside the new one") {
  engine::FileRoot folder(engine::TheDevice().persistentFolder);
  LocalOutputLogThread log(folder.PathOf("logs"));
  for (const char* text : {"first", "second", "third"}) {
    REQUIRE(log.startLogging());
    log.addLogItem({text, "trace", base::ConsoleKind::warning});
    // Until the file exists it counts as empty. The log is stopped only when the trace, the end of
    // the item, can be read.
    RunUntil(
        [&] { return folder.Read("logs/output.log").value_or("").find("trace\n") != std::string::npos; });
    log.stopLogging();
  }
  CHECK(folder.Read("logs/output_old.log")->find("warning: second\ntrace\n") != std::string::npos);
  CHECK(folder.Read("logs/output.log")->find("warning: third\ntrace\n") != std::string::npos);
}
