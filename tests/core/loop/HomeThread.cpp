/*
 * Drives the frame loop by hand and compares the order in which ticks, posted work and routines
 * run. The routines and callbacks append short marks to one string; Frames clears it, runs some
 * frames and closes each with "|", so "tDr.end|t|" is a timeline of two frames. Waits for seconds
 * are tested with a clock that the test moves. The last test drives the loop from the service
 * container instead of its own.
 */
#include "core/loop/HomeThread.h"

#include <doctest/doctest.h>

#include <string>
#include <thread>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/loop/CoroutineServices.h"
#include "core/loop/Instructions.h"
#include "core/loop/PromiseHomeThread.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "tests/engine/net/Waiting.h"
#include "tests/support/ExpectErrors.h"

using namespace core;

namespace {

struct Fixture {
  HomeThread home;
  std::string log;

  // Returns what happens in the next frames, with "|" after each of them.
  std::string Frames(int count) {
    log.clear();
    for (int i = 0; i < count; ++i) {
      home.TickTack();
      log += "|";
    }
    return log;
  }
  std::function<void()> Note(std::string text) {
    return [this, text] { log += text; };
  }
};

// Count(log, "n", 2) writes n1, n2 and "n." in three successive steps. The name is taken by value
// because the routine still uses it after the call that made it; a reference to a temporary string
// would dangle. The log is a reference and has to outlive the routine.
Routine Count(std::string& log, std::string name, int steps) {
  for (int i = 1; i <= steps; ++i) {
    log += name + std::to_string(i);
    co_yield NextFrame;
  }
  log += name + ".";
}
Routine Nest(std::string& log, Routine child) {
  log += "<";
  co_yield std::move(child);
  log += ">";
}
Routine Fail(std::string& log) {
  log += "f";
  co_yield NextFrame;
  throw InvalidOperationError("a routine fails");
}
template <class Wait>
Routine WaitFor(std::string& log, std::shared_ptr<Wait> wait) {
  co_yield wait;
  log += "!";
}

TEST_CASE_FIXTURE(Fixture, "a frame runs ticks, then posted work, then one step of each routine") {
  ExpectErrors expected("fails");
  Subscription tick = home.OnTick.Add(Note("t")), sessionTick = home.OnSessionTick.Add(Note("s"));
  Subscription failing = home.OnTick.Add([] { throw InvalidOperationError("a tick fails"); });
  // Posted work runs before the routines, so r takes its first step in this same frame. D is
  // posted while posted work is running and waits for the next frame. The error at the end stops
  // neither B nor C.
  home.Execute([&] {
    log += "A";
    home.ExecuteCoroutine(Count(log, "r", 1), Note("end"));
    home.Execute(Note("D"));
    throw InvalidOperationError("posted work fails");
  });
  // The join ensures that B and C are posted after A and before the frame runs.
  std::thread([&] { home.Execute(Note("B")), home.Execute(Note("C")); }).join();
  home.StartSession();
  std::string console;
  Subscription lines = TheConsole().onLine.Add([&](const ConsoleLine& line) { console += line.text; });
  CHECK(Frames(1) == "tsABCr1|");
  CHECK(console.find("[HomeThread]] Exception: InvalidOperationError: posted work fails") != console.npos);
  home.EndSession();
  CHECK(Frames(2) == "tDr.end|t|");
}

TEST_CASE_FIXTURE(Fixture, "routines that nest, fail and are cancelled don't disturb each other") {
  ExpectErrors expected("a routine fails");
  auto nested = home.ExecuteCoroutine(Nest(log, Count(log, "n", 2)), Note("N"));
  auto failed = home.ExecuteCoroutine(Fail(log), Note("F"));
  auto cancelled = home.ExecuteCoroutine(Count(log, "c", 9), Note("C"));
  auto last = home.ExecuteCoroutine(Count(log, "l", 3), [&] {
    log += "L";
    throw InvalidOperationError("a finish callback fails");
  });
  // Nest writes "<" and yields its child, whose first step comes in the next frame, after the
  // routines that were there already: n1 follows l2.
  CHECK(Frames(1) == "<fc1l1|");
  cancelled->Cancel();
  // A finish callback also runs after a failure (F) and a cancel (C). Nest goes on one frame after
  // its child has ended, hence "n.|>". The error in the callback that writes L doesn't keep "n."
  // out of that frame.
  CHECK(Frames(4) == "FCl2n1|l3n2|l.Ln.|>N|");
  CHECK(Frames(1) == "|");
  for (const auto& state : {nested, failed, cancelled, last}) CHECK(state->ready());
  CHECK(failed->error()->message() == "a routine fails");
  CHECK_FALSE(nested->error());
}

TEST_CASE_FIXTURE(
    Fixture, "Clean ends all routines, also if one of them calls it; routines that start later still run") {
  // Functions of a local struct can use the test's local variables only if these are static, so
  // Cleaner reaches the loop through this pointer.
  static HomeThread* loop;
  loop = &home;
  struct Cleaner {
    static Routine Run(std::string& log) {
      loop->Clean();
      loop->ExecuteCoroutine(Count(log, "new", 1));
      co_yield NextFrame;
      log += "never";
    }
  };
  home.ExecuteCoroutine(Count(log, "a", 5), Note("A"));
  home.ExecuteCoroutine(Cleaner::Run(log), Note("B"));
  home.ExecuteCoroutine(Count(log, "c", 5), Note("C"));
  home.ExecuteCoroutine(Count(log, "d", 5), Note("D"))->Cancel();
  // Clean calls no finish callback, not even for d, which was cancelled before. The routine
  // started right after it isn't swept away and takes its first step in the next frame.
  CHECK(Frames(3) == "a1|new1|new.|");
}

TEST_CASE_FIXTURE(Fixture, "a routine can wait for different things") {
  Clock& clock = TheClock();
  clock.SetByHand();
  auto frameAfter = [&](double seconds) {
    clock.Advance(seconds);
    clock.NextFrame();
    return Frames(1);
  };
  auto start = [&](auto wait) {
    home.ExecuteCoroutine(WaitFor(log, wait));
    Frames(1);
    return wait;
  };

  SUBCASE("seconds, which go on in a paused game") {
    clock.SetTimeScale(0);
    start(std::make_shared<WaitSeconds>(10));
    CHECK(frameAfter(9.5) == "|");
    CHECK(frameAfter(1) == "!|");
  }
  SUBCASE("seconds of the game") {
    clock.SetTimeScale(0.5f);
    start(std::make_shared<WaitGameSeconds>(10));
    // At half speed, 19 seconds are 9.5 in the game, and 21 are 10.5, which is past the 10.
    CHECK(frameAfter(19) == "|");
    CHECK(frameAfter(2) == "!|");
  }
  SUBCASE("a condition, or its time-out") {
    int timeouts = 0;
    auto wait = start(std::make_shared<WaitForCondition>([] { return false; }, 500));
    wait->onReadyTimeout = [&] { ++timeouts; };
    auto endless = start(std::make_shared<WaitForCondition>([] { return false; }));
    // The time-out is in milliseconds: 0.4 seconds are 400 of 500, and 0.6 are past it. The single
    // "!" comes from the routine with the time-out, as the other one waits on.
    CHECK(frameAfter(0.4) == "|");
    CHECK(frameAfter(0.2) == "!|");
    CHECK((wait->ready() && !endless->ready()));
    CHECK(timeouts == 1);
  }
  SUBCASE("a value") {
    auto future = start(std::make_shared<Future<int>>());
    CHECK(Frames(1) == "|");
    future->done(7);
    CHECK(Frames(1) == "!|");
    CHECK((future->result() == 7 && !future->error()));
  }
  SUBCASE("work on another thread") {
    ExpectErrors expected("work fails");
    auto task = std::make_shared<AsyncTask>([] { throw InvalidOperationError("work fails"); });
    start(task)->run();
    RunUntil([&] { return task->ready(); });
    // Work that fails also ends the wait, so the routine isn't stuck.
    CHECK(Frames(1) == "!|");
  }
}

TEST_CASE("a routine can be awaited as a task") {
  ExpectErrors expected("a routine fails");
  CoroutineServices().RegisterServices(TheGame::ioc());
  auto& home = TheGame::ioc().Require<IHomeThreadHelper>();
  std::string log;
  PromiseHomeThread good(Count(log, "r", 1)), bad(Fail(log));
  IBrambleTask<> task = good.startTask(), failing = bad.startTaskFunc()();
  // Starting again returns the running task; a second run would write r1 twice.
  CHECK(good.startTask() == task);
  home.TickTack();
  CHECK(task.isPending());
  home.TickTack();
  CHECK(log == "r1fr.");
  CHECK((!task.isPending() && !task.Error()));
  CHECK(failing.Error()->message() == "a routine fails");
}

}  // namespace
