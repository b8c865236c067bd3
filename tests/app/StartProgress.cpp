/*
 * Drives a start through success, a lost connection and failures, and compares the stages of its
 * steps as one text.
 */
#include "app/StartProgress.h"

#include <doctest/doctest.h>

#include "tests/core/start/StartupFixture.h"

// Many steps pass between two updates of the progress, as in a game whose frames take long.
TEST_CASE("the player sees each step of a start, and the next start begins anew") {
  core::StartupFixture startup;
  app::StartProgress progress;
  auto seen = [&] {
    progress.Update();
    std::string marks;
    // The stage is an index into the text: 0 gives ".", 1 ">", 2 "+" and 3 "!". So "++>.." means
    // two steps at stage 2, one at 1 and two at 0.
    for (const app::StartStep& step : progress.steps()) marks += ".>+!"[int(step.stage)];
    return marks;
  };
  startup.steps.closed = "connect";
  startup.StartGame();
  CHECK(seen() == "++>..");
  startup.steps.closed = "";
  startup.Frames();
  CHECK(seen() == "++++>");
  CHECK(progress.isReady());

  startup.server.Disconnect();
  CHECK(seen() == "++++.");
  CHECK_FALSE(progress.isReady());
  startup.steps.failures["files"] = 5;
  startup.splash().Choose(0);
  startup.Frames();
  CHECK(seen() == "+!...");
  startup.splash().Choose(0);
  startup.Frames();
  CHECK(seen() == "++++>");
}
