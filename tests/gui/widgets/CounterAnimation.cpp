/*
 * Drives a counter through plain variables and steps of a tenth of a second, to check the order of
 * fade in, count, fade out and report.
 */
#include <doctest/doctest.h>

#include "engine/scene/FrameLoop.h"
#include "gui/widgets/animation/CounterAnimationController.h"
#include "tests/support/TestWindows.h"

using namespace gui;

TEST_CASE_FIXTURE(TestWindows,
                  "a counter fades in before it counts, and reports only the last number that it was given") {
  float alpha = 0.5f;
  int32_t count = 0;
  std::vector<int32_t> told;
  CounterAnimationController counter([&] { return alpha; });
  counter.SetAppearAnimation([&](float to) { alpha = to; }, 2);
  counter.SetDisappearAnimation([&](float to) { alpha = to; }, 1);
  counter.SetCountAnimation([&] { return count; }, [&](int32_t to) { count = to; }, 1,
                            [&](int32_t target) { told.push_back(target); });
  auto wait = [](int tenths) {
    while (tenths--) TheFrameLoop().Step(0.1);
  };

  counter.PlayTo(100);
  wait(15);
  CHECK(alpha == 1);
  // The fade covers only the half from 0.5 to 1, one of its two seconds. That leaves half a second
  // of counting, about 50.
  CHECK(std::abs(count - 50) <= 10);
  counter.PlayTo(200);
  wait(25);
  CHECK(count == 200);
  CHECK(alpha == 0);
  counter.PlayTo(200);
  wait(5);
  CHECK(alpha == 0);
  CHECK(told == std::vector{200});
}
