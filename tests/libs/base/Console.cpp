/*
 * Checks that a console line reaches the listener at once on the main thread, and from another
 * thread with the next `RunPosted`.
 */
#include "libs/base/Console.h"

#include <doctest/doctest.h>

#include <string>
#include <thread>

#include "libs/base/Errors.h"
#include "libs/base/MainThread.h"
#include "tests/support/ExpectErrors.h"

using namespace base;

TEST_CASE("the console calls its listeners on the main thread, even if one fails") {
  ExpectErrors expected("late");
  std::string told;
  Subscription token = TheConsole().onLine.Add([&](const ConsoleLine& line) {
    told += NameOf(line.kind) + ":" + line.text + " ";
    TheConsole().Write(ConsoleKind::plain, "echo");  // must not cause an endless loop
  });
  std::thread([] { TheConsole().Write(ConsoleKind::warning, "far"); }).join();
  CHECK(told.empty());
  CatchAndLog("test", [] { throw TimeoutError("late"); });
  MainThread::RunPosted();
  // "far" was written first but had to wait for `RunPosted`. Each line brings one echo, which is
  // not echoed again.
  CHECK(told == "exception:TimeoutError: late plain:echo warning:far plain:echo ");
}
