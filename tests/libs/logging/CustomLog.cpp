#include "libs/logging/CustomLog.h"

#include <doctest/doctest.h>

#include "libs/base/Clock.h"
#include "libs/base/Console.h"

using namespace logging;

TEST_CASE("a line names the file and line it was written from") {
  base::TheClock().SetByHand(3600 + 2 * 60 + 3);
  std::vector<std::string> lines;
  auto listening =
      base::TheConsole().onLine.Add([&](const base::ConsoleLine& line) { lines.push_back(line.text); });

  int line = __LINE__ + 1;
  CustomLog::Log("open");
  CustomLog::LogWarning("shut");
  CHECK(lines ==
        std::vector<std::string>{"01:02:03: [CustomLog.cpp:" + std::to_string(line) + "] open",
                                 "01:02:03: [Warning][CustomLog.cpp:" + std::to_string(line + 1) + "] shut"});
}
