/*
 * Operates the sample screen with a simulated hand and checks what its controls show after each
 * step. The steps build on each other, since the gold left by one purchase is the start of the
 * next. A hidden window is opened only if SCREENSHOT names a file for the picture.
 */
#include "demo/samples/SampleScreen.h"

#include <doctest/doctest.h>

#include <cstdlib>
#include <optional>

#include "engine/input/Hand.h"
#include "engine/render/GameWindow.h"

using namespace demo;

// To look at it: SCREENSHOT=sample.png build/test/test-demo-samples
TEST_CASE("a finger scrolls, types and clicks through the sample screen") {
  const char* file = std::getenv("SCREENSHOT");
  std::optional<GameWindow> window;
  if (file) window.emplace(GameWindow::Wish{.width = 1080, .height = 1920, .hidden = true});
  Ref<SampleScreen> screen = SampleScreen::Show();
  Hand hand;
  hand.Frames(30);
  CHECK(screen->gold->text() == "12,500");

  hand.Tap(screen->craft);
  hand.Frames(30);
  CHECK(screen->order->text() == "<b>5</b> of 10 shields");
  CHECK(screen->progress->fillAmount() == 0.5f);

  hand.Tap(screen->search);
  hand.Type("shield");
  hand.Press(Key::enter);
  CHECK(screen->search->text() == "shield");

  hand.Tap(screen->buy[1]);
  // The price is 77: 12,500 - 77 = 12,423.
  CHECK(screen->gold->text() == "12,423");
  CHECK_THROWS(hand.Tap(screen->buy[20]));  // not yet to be seen
  hand.Drag(screen->buy[4], screen->buy[0]);
  hand.Fling(screen->buy[8], screen->buy[4]);
  // The list can run on after the fling, so it gets time to come to rest before the tap.
  hand.Frames(120);
  hand.Tap(screen->buy[20]);
  CHECK(screen->gold->text() == "11,643");
  if (file) CHECK(window->SaveScreenshot(file));
}
