/*
 * Drives a small state machine and compares a written trace: "+a" for entering a state, "-a" for
 * leaving it, "a" for an update. The Step states share the machine's trace by reference, so one
 * string shows the order of calls across them. A change names the state it starts from, and the
 * machine ignores it unless that state is the current one.
 */
#include "game/fsm/BaseStateMachine.h"

#include <doctest/doctest.h>

#include <functional>

#include "tests/support/ExpectErrors.h"

namespace fsm {
namespace {

// Counting names Machine as its machine type, while Machine in turn makes a Counting.
struct Machine;

// A state that records the calls of its functions.
struct Step : State<BaseStateMachine> {
  Step(std::string& trace, std::string name) : trace(trace), name(std::move(name)) {}
  void OnEnter() override {
    trace += " +" + name;
    // Empties `onEnter` before the call, so the action runs once, even if the state is entered
    // again.
    if (auto action = std::exchange(onEnter, {})) action();
  }
  void OnExit() override { trace += " -" + name; }
  void Update() override { trace += " " + name; }
  using BaseState::ChangeTo;
  using IState::FireEvent;

  std::string& trace;
  std::string name;
  std::function<void()> onEnter;
};

struct Counting : State2Params<Machine, std::string, int> {
  void OnEnter(std::string what, int count) override { got = what + std::to_string(count); }
  void Update() override {}
  std::string got;
};

struct Machine : BaseStateMachine {
  Machine() : BaseStateMachine("cook") {}
  void Start() override { StartIn(a); }
  void OnStuck() override { trace += " stuck"; }
  using BaseStateMachine::End;

  std::string trace;
  Step *a = Make<Step>(trace, "a"), *b = Make<Step>(trace, "b"), *c = Make<Step>(trace, "c");
  Counting* counting = Make<Counting>();
};

TEST_CASE_FIXTURE(Machine, "only the current state can change the state machine's state") {
  a->onEnter = [&] { a->ChangeTo(b); };
  Start();
  a->ChangeTo(c);  // ignored, because `a` isn't the current state
  Start();         // ignored, because the state machine is running
  Update();
  CHECK(trace == " +a -a +b b");

  b->ChangeTo(counting, "eggs", 3);
  CHECK(counting->got == "eggs3");
  CHECK(ToString() == "cook state: Counting");

  // A null target leaves the machine running without a state, so Update adds nothing to the trace;
  // a null source then brings in `c`. After End the same kind of change is ignored.
  ChangeState(counting, nullptr);
  Update();
  CHECK(ToString() == "cook state: ");
  ChangeState(nullptr, c);
  End();
  c->ChangeTo(a);
  ChangeState(nullptr, a);
  CHECK(trace == " +a -a +b b -b +c -c");
}

TEST_CASE_FIXTURE(Machine, "the state machine reports that it is stuck if a state fails to begin") {
  ExpectErrors expected("no pan");
  a->onEnter = [&] {
    a->ChangeTo(b);
    throw IoError("no pan");  // no harm: `b` is already the current state
  };
  // `b` is the current state when it throws, so this failure makes the machine stuck, and the
  // trace shows that once.
  b->onEnter = [] { throw IoError("no pan"); };
  Start();
  CHECK(trace == " +a -a +b stuck");
}

TEST_CASE_FIXTURE(
    Machine, "a state's events reach the state machine's listeners once, and only from the current state") {
  int heard = 0;
  Subscription listening = fsmEventFired.Add([&](FsmEvent, const std::any&) { ++heard; });
  Start();
  // Enters `a` a second time. If that connected the state's events to the machine again, `heard`
  // would be 2 below.
  a->ChangeTo(a);
  a->FireEvent(FsmEvent::Walk);
  CHECK(heard == 1);
  a->ChangeTo(b);
  a->FireEvent(FsmEvent::Walk);
  CHECK(heard == 1);
}

}  // namespace
}  // namespace fsm
