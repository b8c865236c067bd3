/*
 * Moves the anchor that a bubble and its arrow share out of the screen on four sides and back, and
 * checks the arrow's place, its pointer's angle and its tap.
 */
#include <doctest/doctest.h>

#include "gui/widgets/bubbles/UpgradeCompleteArrowIndicator.h"
#include "tests/support/TestBubbles.h"

using namespace gui;

TEST_CASE_FIXTURE(TestBubbles,
                  "the arrow is on its furniture's bubble, or points to it from the edge of the screen") {
  Ref<UIBubble> target = Add();
  auto arrow = bubbles().AddNewBubble<UpgradeCompleteArrowIndicator>(
      {.anchorTransform = target->Anchor(), .sceneType = {SceneType::shopScene}});
  int taps = 0;
  arrow->Init("chest", &target->rectTransform(), [&] { ++taps; });
  Transform& pointer = arrow->offscreenDirectionIndicator()->transform();
  Wait();
  // The anchor appears at (500, 900), and the arrow sits 160 pixels above it, scaled like the
  // target bubble.
  CHECK(Distance(arrow->rectTransform().anchoredPosition(),
                 {500, 900 + 160 * target->transform().localScale().y}) < 1);
  CHECK(pointer.localEuler().z == 0);

  const Transform& disc = arrow->object().FindDeep("circleTransform")->transform();
  for (Vector2 away : {Vector2{500, 5000}, {500, -3000}, {-1500, 900}, {2500, 900}}) {
    CAPTURE(away);
    target->Anchor()->SetPosition(ThingAt(away)->position());
    Wait();
    // The disc's centre stays at least 65 pixels inside the screen, so x lies between 65 and 1015.
    CHECK(std::abs(disc.position().x - 540) <= 540 - 65);
    CHECK(std::abs(disc.position().y - 960) <= 960 - 65);
  }
  // The loop ended with the anchor far to the right, which is what this angle belongs to.
  CHECK(pointer.localEuler().z == doctest::Approx(90));
  CHECK(arrow->object().FindDeep("button2")->transform().position().x > pointer.position().x);
  target->Anchor()->SetPosition(ThingAt({500, 900})->position());
  Wait();
  hand.Tap(arrow->object().FindDeep("button1"));
  CHECK(taps == 1);
}
