/*
 * Checks text formatting, number conversion, UTF-8 handling, dates and the clock against fixed
 * expected values, mostly in tables of input and result. The cases lean towards the edges: halves,
 * infinities, broken bytes, a leap day and a time before 1970. The last case changes the shared
 * clock and depends on the order of its calls.
 */
#include "libs/base/Text.h"

#include <doctest/doctest.h>

#include <cmath>
#include <limits>
#include <tuple>

#include "libs/base/Clock.h"
#include "libs/base/Errors.h"
#include "libs/base/Numbers.h"

using namespace base;

namespace {
ENUM(Mood, int32_t, calm, angry = 5)
}

TEST_CASE("numbered placeholders are replaced by their values, at their width") {
  struct Row {
    std::string made, wanted;
  };
  // Halves are rounded away from zero here: 0.25 with F1 gives 0.3. 1.005 gives 1.01 although the
  // nearest double lies slightly below 1.005, and -0.001 with F2 loses its minus sign. An empty
  // optional becomes empty text.
  for (const Row& row : std::initializer_list<Row>{
           {Format("{1}{0}{{}}", "a", 2), "2a{}"},
           {Format("[{0,5}|{0,-5}]", "ü"), "[    ü|ü    ]"},
           {Format("{0} {1} {2}", true, Mood::angry, std::optional<int>()), "True angry "},
           {Format("{0:X2} {0:x4} {1:d2} {2:D3}", 10, 7, -5), "0A 000a 07 -005"},
           {Format("{0:N0} {1:N2} {2:N0}", 1234567, -1234.565, 999), "1,234,567 -1,234.57 999"},
           {Format("{0:F1} {1:f0} {2:F2}", 0.25, 2.5, -0.001), "0.3 3 0.00"},
           {Format("{0:0.##} {1:0.##} {2:00} {3:#,###.######}", 1.005, 2.0, 5, 1234.5), "1.01 2 05 1,234.5"},
           {Format("{0:+#;-#;0}{1:+#;-#;0}{2:+#;-#;0}", 3, -4, 0), "+3-40"},
           {Format("{0} {1} {2} {3}", 1.0, 0.1f, 1e20, -1.5e-7), "1 0.1 1E+20 -1.5E-07"},
           {FormatLoosely("{0} {1} {x} } {", 1), "1 {1} {x} } {"},
       })
    CHECK(row.made == row.wanted);
  for (const char* bad : {"{1}", "{", "}", "{x}", "{0:Q}"}) CHECK_THROWS_AS(Format(bad, 1), FormatError);
}

TEST_CASE("rounding and casts have a defined result for all numbers") {
  CHECK(RoundToEven(2.5) == 2);
  CHECK(RoundToEven(3.5) == 4);
  CHECK(RoundToEven(-0.5) == 0);
  CHECK(RoundAwayFromZero(2.5) == 3);
  CHECK(RoundAwayFromZero(-2.5) == -3);
  CHECK(RoundAwayFromZero(1.25, 1) == 1.3);
  double infinity = std::numeric_limits<double>::infinity();
  CHECK(ToInt32(-1.9) == -1);
  CHECK(ToInt32(infinity) == std::numeric_limits<int32_t>::max());
  CHECK(ToInt64(-infinity) == std::numeric_limits<int64_t>::min());
  // 9.3e18 is above the largest int64_t, about 9.22e18, so the result is clamped; a plain C++ cast
  // would be undefined here.
  CHECK(ToInt64(9.3e18) == std::numeric_limits<int64_t>::max());
  CHECK(ToUint32(-3) == 0);
  CHECK(ToUint64(NAN) == 0);
}

TEST_CASE("lengths are counted in UTF-16, also with broken bytes") {
  struct Row {
    std::string_view text;
    size_t length;
  };
  // An emoji outside the basic plane counts as 2, a surrogate pair. Bytes that form no valid
  // character count as 1 each, as do the three bytes of an encoded surrogate and the two of an
  // overlong zero.
  for (const Row& row : std::initializer_list<Row>{
           {"aü", 2}, {"😀", 2}, {"\xFF\xC3", 2}, {"\xED\xA0\x80", 3}, {"\xC0\x80", 2}})
    CHECK(Utf16Length(row.text) == row.length);
  CHECK(FromUtf16(ToUtf16("a ü € 😀")) == "a ü € 😀");
  // The limit is in bytes, and a character is kept whole or dropped: "aé€" takes 1 + 2 + 3 bytes,
  // so a limit of 5 leaves "aé". A broken byte ends the text even when the limit allows more.
  for (auto [text, bytes, cut] :
       std::initializer_list<std::tuple<std::string_view, size_t, std::string_view>>{
           {"aé€", 5, "aé"}, {"aé€", 6, "aé€"}, {"a", 0, ""}, {"ab\xE2\x82", 9, "ab"}, {"a\xFFz", 9, "a"}})
    CHECK(CutUtf8(text, bytes) == cut);
}

TEST_CASE("dates are converted in both directions") {
  // The second argument is the offset from UTC in seconds: midnight UTC is shown as 01:00, while
  // ToUnix() takes the offset off again.
  DateTime date = DateTime::FromUnix(951782400.25, 3600);  // a leap day
  CHECK(date.ToText("yyyy-MM-dd HH:mm:ss.fff") == "2000-02-29 01:00:00.250");
  CHECK(date.weekday == 2);
  CHECK(date.ToUnix() == 951782400.25);
  CHECK(DateTime::FromUnix(-1).ToText("yyyy MM dd HH:mm:ss") == "1969 12 31 23:59:59");
}

TEST_CASE("the clock can be set by hand, and game time follows its scale") {
  Clock& clock = TheClock();
  clock.SetByHand(1000);
  clock.SetTimeScale(0.5);
  clock.Advance(2);
  CHECK(clock.time() == 0);  // time() only changes in NextFrame()
  clock.NextFrame();
  CHECK(clock.time() == 1);
  CHECK(clock.unscaledTime() == 2);
  CHECK(clock.utcNow() == 1002);
}
