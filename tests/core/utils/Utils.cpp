/*
 * Checks the small helpers for numbers, angles, prices, key filters and lists, mostly with tables
 * of inputs and expected results. The rows stand at the edges where a result changes.
 */
#include <doctest/doctest.h>

#include <cmath>
#include <limits>

#include "core/utils/CollectionUtils.h"
#include "core/utils/NumberUtils.h"
#include "core/utils/StringExtensions.h"
#include "libs/base/Errors.h"

using namespace core;

namespace {

TEST_CASE("prices and percentages are rounded correctly") {
  struct {
    float value;
    int32_t even, away;
  } table[] = {{0.5f, 0, 1}, {1.5f, 2, 2}, {2.5f, 2, 3}, {-2.5f, -2, -3}};
  for (const auto& row : table) {
    // RoundFloat takes a half to the even neighbour, so 2.5 gives 2, while the other function
    // takes it away from zero to 3.
    CHECK(RoundFloat(row.value) == row.even);
    CHECK(RoundAwayFromZeroToInt(row.value) == row.away);
  }
  // The float nearest to 0.53 is slightly smaller, so its percentage is just below 53 and the
  // floor is 52.
  CHECK(FloatToPercentFloor(0.53f) == 52);
  CHECK(FloatToPercent(0.53f) == 53);
  CHECK_THROWS_AS(RoundFloat(3e9f), OverflowError);
  CHECK(RoundAwayFromZeroToInt(2147483647.4) == 2147483647);
  // 2147483647.4 still rounds to the largest int32_t, but .5 would round past it. That, infinity
  // and NaN give the smallest value instead of an exception.
  for (double huge : {2147483647.5, double(INFINITY), double(NAN)})
    CHECK(RoundAwayFromZeroToInt(huge) == std::numeric_limits<int32_t>::min());
  CHECK(RoundAwayFromZeroToLong(9.3e18) == std::numeric_limits<int64_t>::min());
}

TEST_CASE("angles are wrapped and compared") {
  CHECK(CalculateMinAngle0_180(10, 350) == 20);
  CHECK(WrapAngle(190) == -170);
  // 190 becomes 190 - 360 = -170, but -190 is left as it is.
  CHECK(WrapAngle(-190) == -190);
  CHECK(UnwrapAngle(-90) == 270);
}

TEST_CASE("prices are formatted, and keys are compared with filters") {
  struct {
    double price;
    const char* text;
  } prices[] = {{4.99, "4.99"}, {99, "99.00"}, {100, "100"}, {1299, "1 299"}, {1000.25, "1 000.25"}};
  for (const auto& row : prices) CHECK(ToStorePriceString(row.price) == row.text);

  struct {
    const char* filter;
    bool matches;
  } filters[] = {{"guild.*", true}, {"gu", true}, {"help", false},
                 {"help*", true},   {"x", false}, {"", false}};
  // A plain filter must match the key's beginning, so "help" fails, yet "help*" matches. An empty
  // filter matches nothing.
  for (const auto& row : filters) CHECK(StartsWithWithFirstCheck("guild.help", row.filter) == row.matches);
}

TEST_CASE("the next matching element is found, also past the end of a list") {
  struct {
    int from, step;
    std::string tried;
  } table[] = {{2, 1, "ab"}, {0, 1, "bca"}, {1, -1, "ac"}};
  std::string list = "abc";
  for (const auto& row : table) {
    std::string tried;
    int index = 0;
    // The search begins one step past `from`: from 2 it wraps round to a and b, and from 1
    // backwards it takes a, then c. Only the second row comes back to its own start.
    CHECK(FindFirstOrDefaultFromIndexCycled(list, row.from, row.step, index, [&](char c) {
            tried += c;
            return false;
          }) == nullptr);
    CHECK(tried == row.tried);
    CHECK(index == -1);
    CHECK(*FindFirstOrDefaultFromIndexCycled(list, row.from, row.step, index, [](char) { return true; }) ==
          row.tried[0]);
  }
}

}  // namespace
