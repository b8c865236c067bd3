/*
 * Steps routines by hand, as a scheduler would, and looks after each step at what the coroutine
 * waits for. Step() resumes the body up to its next co_yield and returns false once the body has
 * ended; wait() describes the yielded value, and over() tells whether that wait is done. The
 * second case follows a shared pointer to see that a coroutine gives up its parameters however it
 * ends.
 */
#include "libs/base/Routine.h"

#include <doctest/doctest.h>

#include <memory>
#include <string>

#include "libs/base/Errors.h"
#include "libs/base/Ref.h"

using namespace base;

namespace {

// Deriving from Tracked lets a Ref<Signal> notice that the object was destroyed, which ends the
// wait on `gone`.
struct Signal : Tracked {
  bool given = false;
  bool ready() const { return given; }
};
struct Download {
  bool running = true;
  bool keepWaiting() { return running; }
};

Routine Nothing() { co_return; }

Routine WaitForAll(Signal* signal, std::shared_ptr<Download> download, Ref<Signal> gone) {
  co_yield NextFrame;
  co_yield EndOfFrame;
  co_yield *signal;
  co_yield Signal();
  co_yield download;
  co_yield gone;
  co_yield Nothing();
}

Routine Fail(std::shared_ptr<int> held) {
  co_yield NextFrame;
  throw InvalidOperationError("broken");
}

// `self` refers to the caller's pointer, so reset() destroys the Routine while its body is
// running. The coroutine's frame has to last until the next co_yield, because `log` is used after
// the reset.
Routine DropItself(std::unique_ptr<Routine>& self, std::shared_ptr<int> held, std::string& log) {
  self.reset();
  log += "still here";
  co_yield NextFrame;
  log += ", never here";
}

}  // namespace

TEST_CASE("a routine says what it waits for") {
  using Kind = RoutineWait::Kind;
  Signal signal;
  auto download = std::make_shared<Download>();
  auto dying = std::make_unique<Signal>();
  Routine routine = WaitForAll(&signal, download, dying.get());

  CHECK((routine.Step() && routine.wait().kind == Kind::nextFrame));
  CHECK((routine.Step() && routine.wait().kind == Kind::endOfFrame));

  CHECK((routine.Step() && routine.wait().kind == Kind::instruction));
  CHECK_FALSE(routine.wait().over());
  signal.given = true;
  CHECK(routine.wait().over());
  CHECK((routine.Step() && !routine.wait().over()));  // now the routine waits for a temporary object

  CHECK((routine.Step() && routine.wait().kind == Kind::engineWait));
  CHECK(download.use_count() > 1);
  CHECK_FALSE(routine.wait().over());
  download->running = false;
  CHECK(routine.wait().over());

  CHECK((routine.Step() && !routine.wait().over()));
  dying.reset();
  CHECK(routine.wait().over());

  CHECK((routine.Step() && routine.wait().kind == Kind::routine));
  Routine child = routine.TakeChild();
  CHECK_FALSE(child.ended());
  CHECK_FALSE(child.Step());
  CHECK(child.ended());
  CHECK_FALSE(routine.Step());
  CHECK_FALSE(routine.Step());
}

TEST_CASE("a routine that ends early releases its objects") {
  auto held = std::make_shared<int>();
  SUBCASE("by an error") {
    Routine routine = Fail(held);
    CHECK(routine.Step());
    CHECK_THROWS_AS(routine.Step(), InvalidOperationError);
    CHECK(routine.ended());
    CHECK_FALSE(routine.Step());
  }
  SUBCASE("before its first step") { Routine routine = Fail(held); }
  SUBCASE("dropped by its own body") {
    std::string log;
    std::unique_ptr<Routine> self;
    self = std::make_unique<Routine>(DropItself(self, held, log));
    CHECK_FALSE(self->Step());
    CHECK(log == "still here");
  }
  // doctest runs the whole case anew for each subcase, so a count of 1 means that this subcase's
  // coroutine has released its copy.
  CHECK(held.use_count() == 1);
}
