/*
 * Checks that a TickTackManager goes on in order while objects fail, leave, join or are destroyed.
 * An Item writes its letter when ticked and then runs an optional action, which can change the
 * list from inside the loop.
 */
#include "core/loop/TickTackManager.h"

#include <doctest/doctest.h>

#include <functional>
#include <memory>
#include <string>

#include "libs/base/Errors.h"
#include "tests/support/ExpectErrors.h"

using namespace core;

namespace {

struct Item : ITicktackable, Tracked {
  Item(std::string& log, char name) : log(log), name(name) {}
  void TickTack() override {
    log += name;
    if (then) then();
  }
  std::string& log;
  char name;
  std::function<void()> then;
};

TEST_CASE("objects are ticked in order while they come and go") {
  ExpectErrors expected("a tick fails");
  std::string log;
  TickTackManager ticks;
  Item a(log, 'a'), c(log, 'c'), late(log, 'l');
  auto b = std::make_unique<Item>(log, 'b');
  ticks.Register(&a);
  ticks.Register(b.get());
  ticks.Register(&c);
  // A second registration isn't dropped as a duplicate: c is ticked twice per frame.
  ticks.Register(&c);
  ticks.Register(&late, true);
  auto frame = [&] {
    log.clear();
    ticks.TickTack();
    return log;
  };

  a.then = [] { throw InvalidOperationError("a tick fails"); };
  CHECK(frame() == "abcc");
  a.then = [&] { ticks.Unregister(&a); };
  CHECK(frame() == "acc");  // b waits for the next frame
  CHECK(frame() == "bcc");
  // b is destroyed while it is still registered, and must not be ticked after that.
  b.reset();
  CHECK(frame() == "cc");
  // a joins during c's tick and still gets its turn in this frame. Its old action is removed, or a
  // would unregister itself again.
  c.then = [&] { ticks.Unregister(&c), ticks.Register(&a, false), a.then = nullptr; };
  CHECK(frame() == "ca");
  ticks.LateTickTack();
  CHECK(log == "cal");
}

}  // namespace
