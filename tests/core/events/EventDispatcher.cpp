/*
 * Checks that an event sent from another thread waits for TickTack() on the home thread, while
 * ExecuteEventImmediately() calls the listeners at once.
 */
#include "core/events/EventDispatcher.h"

#include <doctest/doctest.h>

#include <thread>

#include "core/loop/HomeThread.h"

using namespace core;

TEST_CASE("a named event reaches its listeners now or in the next frame") {
  HomeThread home;
  EventDispatcher events(home);
  std::string heard;
  auto hear = [&](std::string name) {
    return [&heard, name](const std::any& parameter) {
      heard += name + std::to_string(std::any_cast<int>(parameter));
    };
  };
  Subscription a = events.AddEventListener("open", hear("a")), b = events.AddEventListener("open", hear("b"));
  Subscription other = events.AddEventListener("close", hear("c"));

  // join() ends the thread first, so the empty text shows that the event waits, not that it is
  // late.
  std::thread([&] { events.ExecuteEvent("open", 1); }).join();
  CHECK(heard == "");
  home.TickTack();
  CHECK(heard == "a1b1");
  a.End();
  events.ExecuteEventImmediately("open", 2);
  CHECK(heard == "a1b1b2");
}
