#include "app/StartProgress.h"

#include <doctest/doctest.h>

#include "tests/core/start/Road.h"

// The progress is updated only now and then, as in a game whose frames take long.
TEST_CASE("the progress of a start as the player reads it, and that of the next start") {
  core::Road road;
  app::StartProgress progress;
  auto seen = [&] {
    progress.Update();
    std::string marks;
    for (const app::StartStep& step : progress.steps()) marks += ".>+!"[int(step.stage)];
    return marks;
  };
  road.stations.closed = "connect";
  road.StartGame();
  CHECK(seen() == "++>..");
  road.stations.closed = "";
  road.Frames();
  CHECK(seen() == "++++>");
  CHECK(progress.isReady());

  road.server.Disconnect();
  CHECK(seen() == "++++.");
  CHECK_FALSE(progress.isReady());
  road.stations.failures["files"] = 5;
  road.splash().Choose(0);
  road.Frames();
  CHECK(seen() == "+!...");
  road.splash().Choose(0);
  road.Frames();
  CHECK(seen() == "++++>");
}
