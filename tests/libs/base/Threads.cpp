/*
 * Checks the base library's tools for work that crosses threads or calls: posted work, console
 * listeners, cancellation, stored errors and the ordered map. Other threads only hand work over;
 * it runs when the test's own thread calls MainThread::RunPosted(). The callbacks append to a
 * string, so the order of calls can be compared as text.
 */
#include <doctest/doctest.h>

#include <string>
#include <thread>

#include "libs/base/Cancellation.h"
#include "libs/base/Console.h"
#include "libs/base/Errors.h"
#include "libs/base/MainThread.h"
#include "libs/base/OrderedMap.h"
#include "libs/base/PerRun.h"

using namespace base;

TEST_CASE("posted work: in order, later, each on its own; what is posted meanwhile waits a round") {
  std::string done;
  std::thread([&] {
    MainThread::Post([&] { done += "a"; });
    MainThread::Post([&] {
      MainThread::Post([&] { done += "d"; });
      throw InvalidOperationError("b");
    });
    MainThread::Post([&] { done += "c"; });
  }).join();
  CHECK(done.empty());
  TheConsole().printing = false;
  // The first round runs "a", the throwing work and "c"; the error does not stop the round. "d"
  // was posted during this round, so it waits for the second one.
  MainThread::RunPosted();
  CHECK(done == "ac");
  MainThread::RunPosted();
  CHECK(done == "acd");
}

TEST_CASE("the console tells its listeners on the main thread, and survives a failing one") {
  TheConsole().printing = false;
  std::string told;
  Subscription token = TheConsole().onLine.Add([&](const ConsoleLine& line) {
    told += NameOf(line.kind) + ":" + line.text + " ";
    // This write happens inside the listener, which would call itself without end if it were told
    // of its own line; `told` shows no echo.
    TheConsole().Write(ConsoleKind::plain, "an echo must not go round for ever");
  });
  std::thread([] { TheConsole().Write(ConsoleKind::warning, "far"); }).join();
  CHECK(told.empty());
  // "far" was written earlier but is told later, because a line from another thread waits for
  // RunPosted().
  Guarded("test", [] { throw TimeoutError("late"); });
  MainThread::RunPosted();
  CHECK(told == "exception:TimeoutError: late warning:far ");
}

TEST_CASE("cancelling runs the callbacks inside the call; dropped ones never") {
  CancellationSource source;
  std::string ran;
  Subscription second;
  // The first callback ends the second subscription while Cancel() is going through the callbacks,
  // so "2" must be skipped and "3" still reached. `second` is declared earlier because the lambda
  // captures it.
  Subscription first = source.token().Register([&] { ran += "1", second.End(); });
  second = source.token().Register([&] { ran += "2"; });
  Subscription third = source.token().Register([&] { ran += "3"; });
  source.Cancel();
  source.Cancel();
  CHECK(ran == "13");
  // Registering with a source that is already cancelled runs the callback at once.
  Subscription late = source.token().Register([&] { ran += "4"; });
  CHECK(ran == "134");
  CHECK_THROWS_AS(source.token().ThrowIfCancelled(), CancellationError);
}

TEST_CASE("errors are kept and raised again as the same object") {
  ErrorPtr kept = TimeoutError("late", InvalidOperationError("inner"));
  const Error* raised = nullptr;
  try {
    kept.Throw();
  } catch (const TimeoutError& error) {
    raised = &error;
  }
  CHECK(raised == kept.get());
  CHECK(kept->inner()->message() == "inner");
  CHECK(kept.As<CancellationError>() == nullptr);
  CHECK(kept->typeName() == "TimeoutError");
}

TEST_CASE("an ordered map keeps its order through growing, overwriting and removing") {
  OrderedMap<std::string, int> map;
  // 7 and 100 have no common factor, so i * 7 % 100 gives 100 different keys in a mixed order: 0,
  // 7, 14 and so on up to 98, then 5.
  for (int i = 0; i < 100; ++i) map[std::to_string(i * 7 % 100)] = i;
  map["7"] = -1;
  CHECK_FALSE(map.TryAdd("7", 5));
  // The values 21 to 99 go, which are 79 entries. "7" stays because its value is now -1, and
  // overwriting has not moved it.
  CHECK(map.RemoveIf([](const auto& entry) { return entry.value > 20; }) == 79);
  CHECK(map.Remove("0"));
  CHECK_FALSE(map.Remove("0"));
  std::string order;
  for (const auto& [key, value] : map) order += key + " ";
  CHECK(order == "7 14 21 28 35 42 49 56 63 70 77 84 91 98 5 12 19 26 33 40 ");
  CHECK(map.At("7") == -1);
  CHECK(map.Find("99") == nullptr);
  CHECK_THROWS_AS(map.At("99"), KeyNotFoundError);
}
