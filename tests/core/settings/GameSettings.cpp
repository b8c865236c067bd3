/*
 * Tests that a second GameSettings object finds what the first has saved, and that created() tells
 * whether there was anything to find.
 */
#include "core/settings/GameSettings.h"

#include <doctest/doctest.h>

using namespace core;

TEST_CASE("the graphics quality that was chosen for the device is used at the next start") {
  GameSettings first;
  CHECK_FALSE(first.created());
  first.settings.graphics_quality = Quality::Low;
  first.save();

  GameSettings next;
  CHECK(next.created());
  CHECK(next.settings.graphics_quality == Quality::Low);
}
