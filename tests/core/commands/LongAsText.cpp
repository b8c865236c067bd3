/*
 * Reads amounts from JSON and writes them back, to check both directions of LongAsText. Plain
 * numbers and texts are accepted too, but are written as an object with the digits in "s".
 */
#include "core/commands/LongAsText.h"

#include <doctest/doctest.h>

#include <limits>

using namespace commands;

TEST_CASE("amounts that may become large are sent as texts") {
  // The largest 64-bit number must survive exactly, which a detour through a double would not
  // allow. Unreadable or absent amounts become 0 and are written as null.
  struct {
    const char* text;
    int64_t number;
    const char* written;
  } const cases[] = {{R"({"s":"9223372036854775807"})", std::numeric_limits<int64_t>::max(),
                      R"({"s":"9223372036854775807"})"},
                     {R"({"s":"-5","t":[1]})", -5, R"({"s":"-5"})"},
                     {R"({"s":"many"})", 0, "null"},
                     {R"({"s":null})", 0, "null"},
                     {"{}", 0, "null"},
                     {"\"12\"", 12, R"({"s":"12"})"},
                     {"12", 12, R"({"s":"12"})"},
                     {"null", 0, "null"}};
  for (const auto& [text, number, written] : cases) {
    CAPTURE(text);
    CHECK(FromJson<LongAsText>(text) == number);
    CHECK(ToJson(FromJson<LongAsText>(text)) == written);
  }
  CHECK_THROWS_AS(FromJson<LongAsText>("[12]"), JsonError);

  using Counters = OrderedMap<std::string, LongAsText>;
  // The map keeps the order of arrival: "b" stays in front of "a".
  Counters counters = FromJson<Counters>(R"({"b":{"s":"2"},"a":{"s":"x"}})");
  CHECK(counters.front().value == 2);
  CHECK(counters.At("a") == 0);
}
