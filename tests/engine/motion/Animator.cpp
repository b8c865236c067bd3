/*
 * Drives animators through their states and checks what code that polls them between frames gets
 * to see. Each test copies an animator from a template, sets triggers or bools, steps the shared
 * frame loop and asks IsIn(). A trigger or a bool starts the state of the same name, and the
 * animator falls back to its default state when nothing else is left to play. WaitFor() stands for
 * game code that waits for a state to begin and then to end.
 */
#include "engine/motion/Animator.h"

#include <doctest/doctest.h>

#include <string>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"

using namespace engine;

namespace {

// `fields` is a whole JSON object with its own braces, so "{}" gives an animator with default
// settings. Each call puts its template under the same name, so the copy is taken before another
// call can replace it.
Ref<Animator> MakeAnimator(const char* fields) {
  TheTemplates().Put("figure", std::string(R"({ "Animator": )") + fields + " }");
  return TheTemplates().Copy<Animator>("figure");
}

// Plays frames, and checks the animator's state before each of them. Returns true as soon as the checks have
// seen `state` begin and end, or false after 1,000 frames.
bool WaitFor(Animator& animator, const char* state, double frame) {
  // Without `seen`, a state that hasn't begun yet would be taken for one that has ended.
  bool seen = false;
  // The limit turns a state that doesn't come into a failed check instead of an endless loop. With
  // frames of 0.01 seconds it allows 10 seconds.
  for (int i = 0; i < 1000; ++i) {
    bool now = animator.IsIn(state);
    if (seen && !now) return true;
    seen = seen || now;
    TheFrameLoop().Step(frame);
  }
  return false;
}

}  // namespace

TEST_CASE("code that checks once per frame sees each state begin and end") {
  for (double frame : {0.01, 0.4, 1.0, 30.0}) {
    CAPTURE(frame);
    // The suffix is added to the trigger's name: "inspect" starts "inspect_state".
    Ref<Animator> animator = MakeAnimator(R"({ "suffix": "_state" })");
    animator->SetTrigger("inspect");
    CHECK(WaitFor(*animator, "inspect_state", frame));

    // The states of two triggers are played one after the other.
    animator->SetTrigger("buy");
    // A trigger can be set by the hash of its name as well as by the name itself.
    animator->SetTrigger(Animator::Hash("bow"));
    // WaitFor() returns at the first check that misses "buy_state", without playing another frame,
    // so the next call can still see "bow_state" from its beginning.
    CHECK(WaitFor(*animator, "buy_state", frame));
    CHECK(WaitFor(*animator, "bow_state", frame));
    CHECK(animator->IsIn("idle"));
  }
}

TEST_CASE("a state lasts at least two frames, however long these are") {
  Ref<Animator> animator = MakeAnimator("{}");
  animator->SetTrigger("wave");
  TheFrameLoop().Step(1);
  CHECK(animator->IsIn("wave"));
  // The state's one second is over after this frame, yet a check between frames must find the
  // state a second time.
  TheFrameLoop().Step(1);
  CHECK(animator->IsIn("wave"));
  TheFrameLoop().Step(1, 3);
  CHECK(animator->IsIn("idle"));
}

TEST_CASE("states that follow each other take their exact time at any frame rate") {
  Ref<Animator> animator = MakeAnimator("{}");
  for (const char* state : {"saw", "drill", "paint", "dry", "sell"}) animator->SetTrigger(state);
  TheFrameLoop().Step(0.3);
  double begin = TheClock().time();
  while (!animator->IsIn("idle")) TheFrameLoop().Step(0.3);
  // With frames of 0.3 seconds, 17 frames (5.1 seconds) pass and 18 (5.4 seconds) fail. If each
  // state were rounded up to whole frames, it would take 1.2 seconds, and all five 6 seconds. So
  // the time left over in a frame has to count for the next state.
  CHECK(TheClock().time() - begin < 5.35);  // five states of a second each
}

TEST_CASE("a state ends even if the bool that started it is still set") {
  for (double frame : {0.01, 1.0}) {
    Ref<Animator> animator = MakeAnimator("{}");
    animator->SetBool("play", true);
    CHECK(WaitFor(*animator, "play", frame));
    TheFrameLoop().Step(frame, 10);
    CHECK(animator->IsIn("idle"));
    // A bool that stays set starts its state once. It has to be cleared and set again to start it
    // anew, as the next lines do.
    animator->SetBool("play", false);
    TheFrameLoop().Step(frame, 10);
    CHECK(animator->IsIn("idle"));
    animator->SetBool("play", true);
    CHECK(WaitFor(*animator, "play", frame));
  }
}

TEST_CASE("when a trigger's state ends, the state of a bool that is still set begins again") {
  for (double frame : {0.01, 1.0}) {
    Ref<Animator> animator = MakeAnimator("{}");
    animator->SetBool("talk", true);
    TheFrameLoop().Step(frame, 5);
    // The trigger's state takes over from "talk" while the bool stays set.
    animator->SetTrigger("speak");
    CHECK(WaitFor(*animator, "speak", frame));
    animator->SetTrigger("listen");
    CHECK(WaitFor(*animator, "listen", frame));
    // By now "talk" has begun again, because the bool was still set when "listen" ended.
    animator->SetBool("talk", false);
    TheFrameLoop().Step(frame);
    // The state "talk" stays for some frames, so that code that checks once per frame sees it.
    CHECK(animator->IsIn("talk"));
    CHECK(WaitFor(*animator, "talk", frame));
  }
}

TEST_CASE("code that waits for a state goes on even if no transition leads to the state") {
  TheConsole().printing = false;
  // Nothing sets "forgotten", yet WaitFor() must return true, so IsIn() has to report such a state
  // as begun and later as ended. Otherwise code that waits for it would hang.
  for (double frame : {0.1, 1.0}) CHECK(WaitFor(*MakeAnimator("{}"), "forgotten", frame));
}

TEST_CASE("a table in the template defines states and transitions") {
  // "on" names the trigger or bool that starts a state, and "!" before the name starts it when the
  // bool is cleared. A state that "stays" doesn't fall back to the default when its time is over.
  Ref<Animator> animator = MakeAnimator(R"({ "default": "closed", "states": [
    { "name": "opened", "on": "open", "seconds": 2, "stays": true },
    { "name": "sad", "on": "!like" } ] })");
  CHECK(animator->IsIn("closed"));
  animator->SetTrigger("open");
  TheFrameLoop().Step(1, 2);
  CHECK(animator->IsIn("opened"));
  // The first frame begins the state and the second plays one of its 2 seconds, hence 0.5.
  CHECK(animator->normalizedTime() == doctest::Approx(0.5));
  TheFrameLoop().Step(1, 9);
  CHECK(animator->IsIn("opened"));
  CHECK(animator->normalizedTime() >= 1);

  // "like" isn't in the table, so it starts the state of its own name, and it does so although
  // "opened" stays.
  animator->SetBool("like", true);
  CHECK(WaitFor(*animator, "like", 0.1));
  animator->SetBool("like", false);
  CHECK(WaitFor(*animator, "sad", 0.1));
}
