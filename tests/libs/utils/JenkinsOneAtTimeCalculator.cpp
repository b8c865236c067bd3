/*
 * Pins the hash to fixed 32-bit results, so that a change in the arithmetic, or in how a text is
 * split into units, makes a check fail.
 */
#include "libs/utils/JenkinsOneAtTimeCalculator.h"

#include <doctest/doctest.h>

using utils::JenkinsOneAtTimeCalculator;

TEST_CASE("Command names hash as the servers expect") {
  CHECK(JenkinsOneAtTimeCalculator::GetHashCode("") == 0);
  CHECK(JenkinsOneAtTimeCalculator::GetHashCode("a") == 0xCA2E9442);
  CHECK(JenkinsOneAtTimeCalculator::GetHashCode("abc") == 0xED131F5B);
  CHECK(JenkinsOneAtTimeCalculator::GetHashCode("é") == 0x7D4B7A55);   // one UTF-16 unit, not two bytes
  CHECK(JenkinsOneAtTimeCalculator::GetHashCode("😀") == 0x5C28937A);  // two UTF-16 units
}
