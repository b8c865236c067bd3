#include "core/events/EventDispatcher.h"

#include <doctest/doctest.h>

#include <thread>

#include "core/loop/HomeThread.h"
#include "libs/base/Console.h"
#include "libs/base/Errors.h"

using namespace core;

TEST_CASE("a named event reaches its listeners now or in the next frame, up to one that fails") {
  HomeThread home;
  EventDispatcher events(home);
  events.logTag = "windows";
  std::string heard, log;
  auto hear = [&](std::string name) {
    return [&heard, name](const std::any& parameter) {
      heard += name + std::to_string(std::any_cast<int>(parameter));
    };
  };
  Subscription a = events.AddEventListener("open", hear("a")), b = events.AddEventListener("open", hear("b"));
  Subscription other = events.AddEventListener("close", hear("c"));

  std::thread([&] { events.ExecuteEvent("open", 1); }).join();
  CHECK(heard == "");
  home.TickTack();
  CHECK(heard == "a1b1");
  a.End();
  events.ExecuteEventImmediately("open", 2);
  CHECK(heard == "a1b1b2");

  Subscription lines = TheConsole().onLine.Add([&](const ConsoleLine& line) { log += line.text; });
  Subscription failing = events.AddEventListener("open", [](const std::any&) { throw IoError("no"); });
  Subscription late = events.AddEventListener("open", hear("d"));
  events.ExecuteEventImmediately("open", 3);
  CHECK(heard == "a1b1b2b3");
  CHECK(log.find("(windows) Unhandled exception in event handler! IoError: no") != log.npos);
}
