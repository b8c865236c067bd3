/*
 * Checks an event whose listeners may come, go, fail or destroy it while it is raised. Each
 * Listener appends its name to the shared text heard, so one comparison shows who was called and
 * in which order. Fixture::Shoot() empties that text, raises the event and returns what was heard.
 * A listener's then acts from inside the call, and a second Shoot() shows what remains.
 */
#include "core/events/TavrekEventWrapper.h"

#include <doctest/doctest.h>

#include <functional>
#include <memory>
#include <string>

#include "libs/base/Console.h"
#include "libs/base/Errors.h"
#include "tests/support/ExpectErrors.h"

using namespace core;
using enum TavrekEventListenerStrategy;

namespace {

std::string heard;

struct Listener : Tracked {
  explicit Listener(std::string name) : name(std::move(name)) {}
  void On() {
    heard += name;
    // The action is taken out before it runs, so raising the event from within it doesn't start it
    // again.
    if (auto act = std::exchange(then, nullptr)) act();
  }
  std::string name;
  std::function<void()> then;  // called once, by the next On()
};

struct Fixture {
  Fixture() { heard.clear(); }
  bool Add(const std::unique_ptr<Listener>& listener, TavrekEventListenerStrategy strategy = Session) {
    return event->AddListener(listener.get(), &Listener::On, strategy);
  }
  bool Remove(const std::unique_ptr<Listener>& listener) {
    return event->RemoveListener(listener.get(), &Listener::On);
  }
  std::string Shoot() {
    heard.clear();
    // An action may have destroyed the event in an earlier Shoot(); the result is then empty.
    if (event) event->Shoot();
    return heard;
  }
  std::unique_ptr<TavrekEventWrapper<>> event = std::make_unique<TavrekEventWrapper<>>();
  std::unique_ptr<Listener> a = std::make_unique<Listener>("a"), b = std::make_unique<Listener>("b"),
                            c = std::make_unique<Listener>("c"), d = std::make_unique<Listener>("d");
};

TEST_CASE_FIXTURE(
    Fixture, "listeners are called in order; one-shot ones only once, persistent ones also after a session") {
  CHECK(Add(a));
  CHECK_FALSE(Add(a));
  Add(b, Persistent);
  Add(c, SessionOneShot);
  Add(d, Persistent);
  CHECK(Shoot() == "abcd");
  // A one-shot listener has left after its call, so there is nothing to remove.
  CHECK_FALSE(Remove(c));
  CHECK(Shoot() == "abd");
  CHECK(Remove(a));
  CHECK(Add(a));
  CHECK(Shoot() == "bda");
  // With true, persistent listeners stay.
  event->ClearAll(true);
  CHECK(Shoot() == "bd");
  event->ClearAll(false);
  CHECK(Shoot() == "");
}

TEST_CASE_FIXTURE(Fixture, "a listener may change the event while it is raised") {
  int rejected = 0;
  Subscription listening = TheConsole().onLine.Add([&](const ConsoleLine& line) {
    rejected += line.text.find("Reject adding listener: Listener") != line.text.npos;
  });
  for (const auto* listener : {&a, &b, &c}) Add(*listener);
  std::string now, after;
  int rejections = 0;
  SUBCASE("removes a later one, once") {
    a->then = [&] { CHECK((Remove(b) && !Remove(b))); };
    now = "ac", after = "ac";
  }
  SUBCASE("removes itself") {
    a->then = [&] { CHECK(Remove(a)); };
    now = "abc", after = "bc";
  }
  SUBCASE("adds one: it is refused, with a warning unless it listens already") {
    // d is new, so its refusal is reported; b already listens, so it is refused silently. That is
    // one warning for two calls.
    a->then = [&] { CHECK_FALSE((Add(d) || Add(b))); };
    now = "abc", after = "abc", rejections = 1;
  }
  SUBCASE("destroys a later one") {
    a->then = [&] { b.reset(); };
    now = "ac", after = "ac";
  }
  SUBCASE("clears the event") {
    a->then = [&] { event->ClearAll(false); };
    now = "a", after = "";
  }
  SUBCASE("raises the event again: removed listeners stay removed") {
    // a removes b and raises the event again, which calls a and c; the outer round then skips b
    // and calls c: aacc. Adding d is refused even after the inner round, as the outer one is still
    // going on.
    a->then = [&] {
      Remove(b);
      event->Shoot();
      CHECK_FALSE(Add(d));
    };
    now = "aacc", after = "ac", rejections = 1;
  }
  SUBCASE("destroys the event: the others are still called") {
    a->then = [&] { event.reset(); };
    now = "abc", after = "";
  }
  CHECK(Shoot() == now);
  CHECK(rejected == rejections);
  CHECK(Shoot() == after);
  if (event) CHECK(Add(d));
}

TEST_CASE_FIXTURE(Fixture,
                  "a one-shot listener stays if it fails, and isn't called again if it raises the event") {
  Add(a);
  Add(b, SessionOneShot);
  Add(c);
  b->then = [&] {
    Remove(a);
    throw InvalidOperationError("not yet");
  };
  ExpectErrors expected("not yet");
  CHECK(Shoot() == "abc");
  CHECK(Add(d));
  b->then = [&] { event->Shoot(); };
  // b raises the event while it is being called itself, so the inner round skips it: b, then c and
  // d inside, then c and d outside. a was removed in the first round.
  CHECK(Shoot() == "bcdcd");
  CHECK(Shoot() == "cd");
}

TEST_CASE_FIXTURE(Fixture, "a lambda listens as long as its token exists") {
  TavrekEventWrapper<int> numbers;
  int sum = 0;
  {
    Subscription listening = numbers.AddListener([&](int number) { sum += number; });
    numbers.Shoot(2);
  }
  numbers.Shoot(3);
  CHECK(sum == 2);
}

TEST_CASE_FIXTURE(Fixture, "listeners of an earlier session are reported") {
  Add(a);
  Add(b, Persistent);
  ++GlobalEventsName::EventGeneration();
  Add(c);
  std::string lines;
  Subscription listening =
      TheConsole().onLine.Add([&](const ConsoleLine& line) { lines += line.text + "\n"; });
  event->CheckGenerations();
  // a is from the generation before the increase; b is persistent and c is new, so neither is
  // reported.
  CHECK(lines == "Generation leak from Delegate<>, registered in gen 1 by target type Listener\n");
}

}  // namespace
