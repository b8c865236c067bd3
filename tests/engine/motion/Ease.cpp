/*
 * Checks the curves that turn a share of the time into a share of the way. Easing wraps a named
 * ease, with an optional number, and Curve interpolates between keys of its own. Both can also be
 * read from JSON.
 */
#include "engine/motion/Ease.h"

#include <doctest/doctest.h>

#include "libs/base/Errors.h"

using namespace engine;

TEST_CASE("every ease leads from 0 to 1") {
  for (Ease ease : EnumValues<Ease>()) {
    CAPTURE(NameOf(ease));
    Easing easing(ease);
    // Approx adds 1 to the larger value before it applies epsilon, so the tolerance is about 1e-6
    // even at 0.
    CHECK(easing.At(0) == doctest::Approx(0).epsilon(1e-6));
    CHECK(easing.At(1) == doctest::Approx(1).epsilon(1e-6));
    // The curve has no jumps.
    float leap = 0;
    // Looks for the largest change between samples that are 1/1000 apart. The limit of 0.05 allows
    // steep curves, up to a slope of 50, but no jump.
    for (int i = 0; i < 1000; ++i)
      leap = std::max(leap, std::abs(easing.At(float(i + 1) / 1000) - easing.At(float(i) / 1000)));
    CHECK(leap < 0.05f);
  }
}

TEST_CASE("each ease has its own shape") {
  struct Case {
    Easing easing;
    float time, value;
  };
  // The values follow from the formulas: inQuad is 0.5² = 0.25, inOutCubic is 4 · 0.25³ = 0.0625.
  // outBounce touches 1 for the first time at 1 / 2.75, and inBack dips below 0 before it rises. A
  // flash goes up and down in equal parts: with 3 parts it is back at 0 after two thirds, and with
  // 2 it ends at 0.
  for (const Case& expected : std::vector<Case>{{Ease::inQuad, 0.5f, 0.25f},
                                                {Ease::outQuad, 0.5f, 0.75f},
                                                {Ease::inOutCubic, 0.25f, 0.0625f},
                                                {Ease::outBounce, 1 / 2.75f, 1},
                                                {Ease::inBack, 0.5f, -0.0876975f},
                                                {{Ease::flash, 3}, 2 / 3.0f, 0},
                                                {{Ease::flash, 2}, 1, 0}})
    CHECK(expected.easing.At(expected.time) == doctest::Approx(expected.value).epsilon(1e-5));
}

TEST_CASE("a curve goes through its keys, and stays level outside them") {
  // A key of two numbers is a time and a value, joined by straight lines: at 0.5 the value is 1 +
  // 0.5 · 2 = 2.
  Curve line{{0, 1}, {2, 5}};
  CHECK(line.At(-1) == 1);
  CHECK(line.At(0.5f) == doctest::Approx(2));
  CHECK(line.At(9) == 5);
  // Two more numbers set the slopes at the key. With level slopes the curve is 3t² - 2t³, so
  // 0.1875 - 0.03125 = 0.15625 at 0.25.
  CHECK(Curve{{0, 0, 0, 0}, {1, 1, 0, 0}}.At(0.25f) == doctest::Approx(0.15625f));
  CHECK(Curve().At(1) == 0);

  auto hill = ReadJson<Curve>(*std::make_unique<JsonReader>("[[0, 0], [0.5, 1], [1, 0]]"));
  CHECK(hill.At(0.5f) == 1);
  CHECK(hill.At(0.45f) < 1);
  CHECK(hill.At(0.45f) == doctest::Approx(hill.At(0.55f)));
  // A key has two or four numbers, so one with three is an error.
  JsonReader name("\"outBack\""), broken("[[0, 0, 1]]");
  CHECK(ReadJson<Easing>(name).ease() == Ease::outBack);
  CHECK_THROWS_AS(ReadJson<Curve>(broken), JsonError);
}
