/*
 * Checks when routines go on, and when they end. StartRoutine() ties a coroutine to an owner
 * component, and the frame loop resumes it once what it yielded has passed. The RunningRoutine
 * that it returns can stop the routine or tell whether it still runs. The routines write to the
 * log of a Runner, so the tests can compare how far they got after each frame.
 */
#include "engine/motion/Routines.h"

#include <doctest/doctest.h>

#include <string>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Console.h"
#include "libs/base/Errors.h"
#include "tests/support/ExpectErrors.h"

using namespace engine;

namespace {

class Runner : public Component {
 public:
  std::string log;
};

Ref<Runner> MakeRunner() { return SceneObject::Create("runner")->Add<Runner>(); }

// Writes the first number before its first wait, then one more per frame. The Ref is passed by
// value, so the coroutine keeps its own copy while it is suspended. `runner` only receives the log
// and needn't be the owner.
Routine Count(Ref<Runner> runner, int steps) {
  for (int i = 1; i <= steps; ++i) {
    runner->log += std::to_string(i);
    co_yield NextFrame;
  }
}

Routine WaitAround(Ref<Runner> runner) {
  runner->log += "begin ";
  co_yield EndOfFrame;
  runner->log += "end-of-frame ";
  co_yield EndOfFrame;
  runner->log += "next-end ";
  co_yield GameSeconds(2);
  runner->log += "game ";
  co_yield RealSeconds(2);
  runner->log += "real ";
  co_yield Count(runner, 2);
  runner->log += " done";
}

Routine Fail(Ref<Runner> runner) {
  co_yield NextFrame;
  throw InvalidOperationError("broken");
}

Routine StopItself(RunningRoutine& handle, Ref<Runner> runner) {
  // `handle` is the caller's variable, which is filled when StartRoutine() returns. This wait
  // makes sure that it is set before Stop() is called.
  co_yield NextFrame;
  // Stop() doesn't interrupt the code that is running: the routine goes on to its next co_yield
  // and isn't resumed from there.
  handle.Stop();
  runner->log += "stopped";
  co_yield NextFrame;
  runner->log += " never";
}

}  // namespace

TEST_CASE("a routine waits for what it yields") {
  Ref<Runner> runner = MakeRunner();
  RunningRoutine routine;
  // Starts the routine inside a frame, so its first EndOfFrame comes in this same frame, and the
  // second one in the next.
  Subscription start = TheFrameLoop().at(FramePhase::home).Add([&] {
    if (runner->log.empty()) routine = StartRoutine(runner, WaitAround(runner));
  });
  TheFrameLoop().Step(1);
  CHECK(runner->log == "begin end-of-frame ");
  TheFrameLoop().Step(1);
  CHECK(runner->log == "begin end-of-frame next-end ");

  TheClock().SetTimeScale(0.5f);
  // The log mustn't become empty, or the subscription above would start a second routine.
  runner->log = "-";
  // At half speed 3 frames make 1.5 game seconds, so GameSeconds(2) ends in the fourth.
  // RealSeconds(2) ignores the scale and takes two frames.
  TheFrameLoop().Step(1, 3);
  CHECK(runner->log == "-");
  TheFrameLoop().Step(1);
  CHECK(runner->log == "-game ");
  TheFrameLoop().Step(1);
  CHECK(runner->log == "-game ");
  TheFrameLoop().Step(1);
  // The yielded routine begins in the frame in which the wait before it ends. The outer one goes
  // on when it is over, two frames later.
  CHECK(runner->log == "-game real 1");
  TheFrameLoop().Step(1, 2);
  CHECK(runner->log == "-game real 12 done");
  CHECK_FALSE(routine.isRunning());
}

TEST_CASE("a routine ends with its owner") {
  // The log is kept by a second object, so it can still be read when the owner is destroyed.
  Ref<Runner> runner = MakeRunner(), witness = MakeRunner();
  RunningRoutine routine = StartRoutine(runner, Count(witness, 9));
  TheFrameLoop().Step();
  CHECK(witness->log == "12");

  SUBCASE("destroyed") { runner->object().DestroyNow(); }
  SUBCASE("removed") { runner->RemoveNow(); }
  SUBCASE("deactivated for a moment") {
    // No frame passes between the two calls, and still the routine ends for good: activating the
    // object again doesn't resume it.
    runner->object().SetActive(false);
    runner->object().SetActive(true);
  }
  SUBCASE("stopped") { routine.Stop(); }
  CHECK_FALSE(routine.isRunning());
  TheFrameLoop().Step();
  CHECK(witness->log == "12");
}

TEST_CASE("a routine may stop itself, and an error in one routine doesn't end the others") {
  ExpectErrors expected("broken");
  Ref<Runner> runner = MakeRunner();
  TheConsole().printing = false;
  RunningRoutine failing = StartRoutine(runner, Fail(runner));
  RunningRoutine stopping;
  // `stopping` has to exist before this line, because the routine takes a reference to it.
  stopping = StartRoutine(runner, StopItself(stopping, runner));
  // Both routines end in the first frame. The other two would show whether " never" is still
  // added.
  TheFrameLoop().Step(1, 3);
  CHECK_FALSE(failing.isRunning());
  CHECK(runner->log == "stopped");
}
