/*
 * Drives routines by hand through a clock and an update event, and follows their steps by the
 * letters they append to a log. A routine can yield a frame, a time, a task or another routine,
 * and the manager takes it further on each update until it ends, is paused or loses its owner.
 */
#include "libs/tasks/RoutineManager.h"

#include <doctest/doctest.h>

#include "libs/tasks/BrambleTaskCompletionSource.h"

namespace tasks {
namespace {

Routine Inner(std::string& log) {
  log += "b";
  co_yield NextFrame;
  log += "c";
}

Routine Outer(std::string& log, IBrambleTask<> task) {
  log += "a";
  co_yield Inner(log);
  co_yield task;
  log += "d";
  co_yield RoutineSystemWaitForSeconds(1);
  log += "e";
}

Routine TwoWaits() {
  co_yield RoutineSystemWaitForSeconds(0.5);
  co_yield RoutineSystemWaitForSeconds(0.5);
}

Routine Failing() {
  co_yield NextFrame;
  throw FormatError("broken");
}

struct Owner : Tracked {};

TEST_CASE("routines run until they must wait, and end with their owner") {
  TheClock().SetByHand();
  // Declared before the manager, which is given its address, so that it is destroyed after it.
  Event<> onUpdate;
  auto frames = [&](int count) {
    for (int i = 0; i < count; ++i) {
      // A frame lasts half a second, so a wait of one second spans two.
      TheClock().Advance(0.5);
      TheClock().NextFrame();
      onUpdate.Raise();
    }
  };
  RoutineManager manager;
  manager.SetTimeProvider(&onUpdate);
  auto owner = std::make_unique<Owner>();
  BrambleTaskCompletionSource<> source;
  std::string log, errors;

  auto processor = manager.StartRoutine(owner.get(), Outer(log, source.Task()));
  manager.StartRoutine(owner.get(), Failing(), [&](const Tracked* target, const ErrorPtr& error) {
    if (target == owner.get()) errors += error->message();
  });
  frames(3);
  // Inner() has run to its end before Outer() went on; now the unresolved task holds it, however
  // many frames pass.
  CHECK(log == "abc");
  CHECK(errors == "broken");
  source.Resolve();
  frames(2);
  CHECK(log == "abcd");
  processor->Pause();
  frames(5);
  processor->Resume();
  frames(1);
  CHECK(log == "abcde");
  CHECK_THROWS_WITH(processor->Pause(), "Can't change coroutine state from Completed to Paused");

  // The second wait begins in the frame in which the first one ends, and takes another frame.
  auto waiting = manager.StartRoutine(owner.get(), TwoWaits());
  frames(1);
  CHECK_FALSE(waiting->IsCompleted());
  frames(1);
  CHECK(waiting->IsCompleted());

  auto orphan = manager.StartRoutine(owner.get(), Outer(log, source.Task()));
  owner.reset();
  frames(1);
  CHECK(orphan->State() == RoutineState::Stopped);
  // Not even an "a" was added, so StartRoutine() doesn't run the body at once, and the owner was
  // gone before the first frame.
  CHECK(log == "abcde");
}

}  // namespace
}  // namespace tasks
