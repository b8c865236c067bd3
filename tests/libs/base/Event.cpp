/*
 * Checks events, whose listeners are called in the order in which they were added, and references
 * that notice the end of their object. `Listener` objects write their name and the raised value
 * into the shared text `heard` and then run an optional hook, with which the tests interfere in
 * the middle of a round. The result is compared with the calls expected. `Fixture` empties `heard`
 * first; a test that uses the text without it has to do so itself.
 */
#include "libs/base/Event.h"

#include <doctest/doctest.h>

#include <memory>
#include <optional>
#include <string>

#include "libs/base/Errors.h"
#include "tests/support/ExpectErrors.h"

using namespace base;

namespace {

std::string heard;

struct Listener : Tracked {
  explicit Listener(std::string name) : name(std::move(name)) {}
  void Hear(int value) {
    heard += name + std::to_string(value) + " ";
    // Comes after the name is noted, so a listener whose hook throws still counts as called.
    if (then) then();
  }
  std::string name;
  std::function<void()> then;
};

struct Fixture {
  Fixture() { heard.clear(); }
  // Held by pointers, so that a test can destroy the event or a listener early.
  std::unique_ptr<Event<int>> event = std::make_unique<Event<int>>();
  std::unique_ptr<Listener> a = std::make_unique<Listener>("a"), b = std::make_unique<Listener>("b"),
                            c = std::make_unique<Listener>("c");
  void AddAll() {
    for (Listener* listener : {a.get(), b.get(), c.get()}) event->Add(listener, &Listener::Hear);
  }
};

}  // namespace

TEST_CASE_FIXTURE(Fixture, "a listener is added once, can be removed, and ends with its object") {
  CHECK(event->Add(a.get(), &Listener::Hear));
  CHECK_FALSE(event->Add(a.get(), &Listener::Hear));
  CHECK(event->Add(b.get(), &Listener::Hear));
  event->Raise(1);
  CHECK(event->Remove(a.get(), &Listener::Hear));
  CHECK_FALSE(event->Remove(a.get(), &Listener::Hear));
  event->Raise(2);
  b.reset();
  event->Raise(3);
  CHECK(heard == "a1 b1 b2 ");
  // a was removed, b ended with its object, and c was never added.
  CHECK(event->empty());
}

TEST_CASE("a listener at the address of a destroyed one is a new listener") {
  heard.clear();
  Event<int> event;
  std::optional<Listener> place(std::in_place, "old");
  event.Add(&*place, &Listener::Hear);
  // Builds the new object in the same storage. By its address alone it would pass for the old
  // listener, and `Add` would refuse it.
  place.emplace("new");
  CHECK(event.Add(&*place, &Listener::Hear));
  event.Raise(1);
  CHECK(heard == "new1 ");
}

TEST_CASE_FIXTURE(Fixture, "a listener may change the event while it is raised") {
  AddAll();
  auto late = std::make_unique<Listener>("late");
  std::string after;
  SUBCASE("removes a later one") {
    a->then = [&] { event->Remove(b.get(), &Listener::Hear); }, after = "a1 c1 a2 c2 ";
  }
  SUBCASE("removes itself") {
    a->then = [&] { event->Remove(a.get(), &Listener::Hear); }, after = "a1 b1 c1 b2 c2 ";
  }
  SUBCASE("destroys a later one") {
    a->then = [&] { b.reset(); }, after = "a1 c1 a2 c2 ";
  }
  SUBCASE("adds one: not called in this round") {
    // The hook runs in the second round too, but there `late` is already a listener, and `Add`
    // changes nothing.
    a->then = [&] { event->Add(late.get(), &Listener::Hear); }, after = "a1 b1 c1 a2 b2 c2 late2 ";
  }
  // Once added again, b counts as new and misses the rest of the first round.
  SUBCASE("removes and adds one again: it moves to the end") {
    a->then = [&] {
      event->Remove(b.get(), &Listener::Hear), event->Add(b.get(), &Listener::Hear), a->then = nullptr;
    };
    after = "a1 c1 a2 c2 b2 ";
  }
  SUBCASE("raises the event again") {
    a->then = [&] { a->then = nullptr, event->Raise(9); }, after = "a1 a9 b9 c9 b1 c1 a2 b2 c2 ";
  }
  event->Raise(1);
  event->Raise(2);
  CHECK(heard == after);
}

TEST_CASE_FIXTURE(Fixture,
                  "if the event is destroyed while it is raised, the other listeners are still called") {
  AddAll();
  a->then = [&] { event.reset(); };
  event->Raise(1);
  CHECK(heard == "a1 b1 c1 ");
}

TEST_CASE_FIXTURE(Fixture,
                  "a listener's error is logged or returned, and the other listeners are still called") {
  AddAll();
  b->then = [] { throw InvalidOperationError("no"); };
  {
    ExpectErrors expected("in an event of tests/libs/base/Event.cpp");
    event->Raise(1);
  }
  // `RaiseKeeping` stores the error here instead of logging it, and `Throw` raises it when all
  // three have been called.
  FirstError errors("test");
  event->RaiseKeeping(errors, 2);
  CHECK_THROWS_AS(errors.Throw(), InvalidOperationError);
  CHECK(heard == "a1 b1 c1 a2 b2 c2 ");
}

TEST_CASE_FIXTURE(Fixture, "a lambda listens as long as its subscription and the event exist") {
  Subscription token = event->Add([](int value) { heard += std::to_string(value) + " "; });
  event->Raise(1);
  SUBCASE("the subscription ends first") {
    token.End();
    event->Raise(2);
  }
  SUBCASE("the subscription ends inside the lambda's own call") {
    Subscription self;
    self = event->Add([&](int) { self.End(); });
    event->Raise(2);
    CHECK(heard == "1 2 ");
    // Leaves early because the first lambda has heard the 2 as well, which the check at the end
    // doesn't expect.
    return;
  }
  SUBCASE("the event is destroyed first") { event.reset(); }
  CHECK(heard == "1 ");
}

TEST_CASE("a reference is empty once its object is gone, and using it raises an error") {
  auto object = std::make_unique<Listener>("x");
  Ref<Listener> first = object.get(), second = first;
  CHECK(first->name == "x");
  CHECK(first == second);
  object.reset();
  CHECK_FALSE(first);
  CHECK(second == nullptr);
  CHECK_THROWS_AS(first->name.clear(), NullReferenceError);
  CHECK_THROWS_AS(Ref<Listener>()->name.clear(), NullReferenceError);
}
