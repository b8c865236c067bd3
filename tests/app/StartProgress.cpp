#include "app/StartProgress.h"

#include <doctest/doctest.h>

#include "tests/core/start/Road.h"

// The progress looks only now and then, as it would in a game whose frames take long.
TEST_CASE("what the player reads of the way into the game, and of the next one") {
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
