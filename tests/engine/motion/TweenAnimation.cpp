/*
 * Plays a tween that is built from a template's fields, and steers it through the handle that
 * tween() returns. The scale goes from 1 to 0 in 2 seconds after a delay of 1, so each check
 * follows from the time played.
 */
#include "engine/motion/TweenAnimation.h"

#include <doctest/doctest.h>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"

using namespace engine;

TEST_CASE("a tween that a template describes can be played forward, backwards and again") {
  TheTemplates().Put(
      "thing",
      R"({ "TweenAnimation": { "property": "scale", "from": 1, "to": 0, "duration": 2, "delay": 1, "ease": "linear" } })");
  Ref<TweenAnimation> hiding = TheTemplates().Copy<TweenAnimation>("thing");
  Transform& transform = hiding->transform();
  int completed = 0;
  hiding->tween().OnComplete([&] { ++completed; });
  // The tween waits for a call, so the scale is untouched even after 5 seconds.
  TheFrameLoop().Step(5);
  CHECK(transform.localScale() == Vector3::One());

  hiding->tween().PlayForward();
  // One second goes to the delay and one is half of the duration, hence 0.5.
  TheFrameLoop().Step(2);
  CHECK(transform.localScale().x == doctest::Approx(0.5));
  hiding->tween().Complete();
  CHECK((transform.localScale().x == 0 && completed == 1));
  hiding->tween().PlayBackward();
  // There is no delay on the way back: 1.5 of 2 seconds lead from 0 to 0.75.
  TheFrameLoop().Step(1.5);
  CHECK(transform.localScale().x == doctest::Approx(0.75));
  // Restart() waits for the delay again, so the scale is still 1 after a second.
  hiding->tween().Restart();
  TheFrameLoop().Step(1);
  CHECK(transform.localScale() == Vector3::One());
  TheFrameLoop().Step(2);
  CHECK((transform.localScale().x == 0 && completed == 2));
}
