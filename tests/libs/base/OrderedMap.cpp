/*
 * Checks that a map keeps the order of first insertion when entries are replaced or removed.
 */
#include "libs/base/OrderedMap.h"

#include <doctest/doctest.h>

#include <string>

using namespace base;

TEST_CASE("an ordered map keeps its order when entries are added, replaced and removed") {
  OrderedMap<std::string, int> map;
  // 7 and 100 share no factor, so each key from 0 to 99 occurs once. Below, the values 21 to 99
  // are removed: 79 entries.
  for (int i = 0; i < 100; ++i) map[std::to_string(i * 7 % 100)] = i;
  map["7"] = -1;
  CHECK_FALSE(map.TryAdd("7", 5));
  CHECK(map.RemoveIf([](const auto& entry) { return entry.value > 20; }) == 79);
  CHECK(map.Remove("0"));
  CHECK_FALSE(map.Remove("0"));
  std::string order;
  for (const auto& [key, value] : map) order += key + " ";
  CHECK(order == "7 14 21 28 35 42 49 56 63 70 77 84 91 98 5 12 19 26 33 40 ");
  CHECK(map.At("7") == -1);
  CHECK(map.Find("99") == nullptr);
  CHECK_THROWS_AS(map.At("99"), KeyNotFoundError);
}
