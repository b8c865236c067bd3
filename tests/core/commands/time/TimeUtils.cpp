/*
 * Checks how durations become text for the player, how dates are rounded and how durations in
 * files are parsed. Unit names come from a callback that UpdateTimeLocalisation() installs for
 * later calls, so the order in the first case matters: the check without names comes before that
 * call, the table after it.
 */
#include "core/commands/time/TimeUtils.h"

#include <doctest/doctest.h>

#include "core/commands/time/Timer.h"

using namespace commands;

TEST_CASE("durations are formatted for the player") {
  // 3725 s are 1 h 2 min 5 s: the two largest units are kept, and without a callback they have no
  // names.
  CHECK(TimeUtils::ToTimeString(3725, false) == "1 2");
  // The unit is what follows the last '/'. Month gets two letters, as its first one is also that
  // of minute.
  TimeUtils::UpdateTimeLocalisation([](std::string_view key) {
    std::string_view unit = key.substr(key.rfind('/') + 1);
    return std::string(unit == "month" ? "mo" : unit.substr(0, 1));
  });
  auto full = [](double duration) { return TimeUtils::ToTimeString(duration, false); };
  auto brief = [](double duration) { return TimeUtils::ToTimeString(duration, true); };
  constexpr double day = 86'400;
  struct Row {
    std::string (*text)(double duration);
    double duration;
    std::string expected;
  };
  // 364 days are 12 months of 30 days and 4 days, less than a week: 12mo 0w. ToTimeStringShort
  // takes a larger unit from two of it on, so 3600 s stay 60m. ToTimeStringDaysHours adds an hour:
  // 171'000 s are 1 day and 23 full hours, which become 2d 0h.
  for (const Row& row : std::initializer_list<Row>{
           {full, 400 * day, "1y 1mo"},
           {full, 365 * day, "1y 0mo"},
           {full, 364 * day, "12mo 0w"},
           {full, 9 * day, "1w 2d"},
           {full, 6.5 * day, "6d 12h"},
           {full, 3725, "1h 2m"},
           {full, 59.9996, "1m 0s"},
           {full, 0, "0s"},
           {brief, 3600, "1h"},
           {brief, 30 * day, "1mo"},
           {brief, 0.4, ""},
           {TimeUtils::ToTimeStringShort, 800 * day, "2y"},
           {TimeUtils::ToTimeStringShort, 2 * day, "2d"},
           {TimeUtils::ToTimeStringShort, 2 * day - 1, "47h"},
           {TimeUtils::ToTimeStringShort, 3600, "60m"},
           {TimeUtils::ToTimeStringShort, 60, "60s"},
           {TimeUtils::ToOneDigitTimer, 30 * 3600, "30h"},
           {TimeUtils::ToOneDigitTimer, 119, "1m"},
           {TimeUtils::ToOneDigitTimer, 7, "7s"},
           {TimeUtils::ToShortTimer, 3725, "1:02"},
           {TimeUtils::ToShortTimer, 125, "2:05"},
           {TimeUtils::ToTimeStringDaysHours, 7200, "3h"},
           {TimeUtils::ToTimeStringDaysHours, 90'000, "1d 2h"},
           {TimeUtils::ToTimeStringDaysHours, 171'000, "2d 0h"},
           {TimeUtils::ToTimeStringHoursMinutes, 90'000, "25h 0m"},
           {TimeUtils::ToTimeStringHoursMinutes, 90, "1m"},
           {TimeUtils::ToTimeStringMinutesSeconds, 3725, "62m 5s"},
           {TimeUtils::ToTimeStringMinutesSeconds, 5, "5s"},
       }) {
    CAPTURE(row.duration);
    CHECK(row.text(row.duration) == row.expected);
  }
}

TEST_CASE("dates are rounded to whole intervals, halves to the even one") {
  DateTime noon{.year = 2024, .month = 5, .day = 6, .hour = 12, .utcOffset = 3600};
  auto rounded = [&](int minute, int second, double interval) {
    DateTime date = noon;
    date.minute = minute;
    date.second = second;
    return TimeUtils::Round(date, interval).ToText("HH:mm:ss");
  };
  // 12:00:30 and 12:01:30 both lie halfway; the even minutes next to them are 0 and 2.
  CHECK(rounded(0, 30, 60) == "12:00:00");
  CHECK(rounded(1, 30, 60) == "12:02:00");
  CHECK(rounded(40, 0, 3600) == "13:00:00");
  // 19'849 days and 12 hours since 1970: the offset of 3600 s isn't subtracted.
  CHECK(TimeUtils::DateTimeToUnixTimeStamp(noon) == 1'714'996'800);
}

TEST_CASE("durations are read from the format in files") {
  struct Row {
    std::string text;
    double seconds;
  };
  // Here m is a month of 30 days and min a minute, so 1m1min1s is 2'592'000 + 60 + 1. A repeated
  // unit or a smaller one first makes the whole text 0, not a partial sum.
  for (const Row& row : std::initializer_list<Row>{{"1d2h", 93'600},
                                                   {"5m", 12'960'000},
                                                   {"5min", 300},
                                                   {"1m1min1s", 2'592'061},
                                                   {"", 0},
                                                   {"2h1d", 0},
                                                   {"5", 0},
                                                   {"m", 0},
                                                   {"5 m", 0},
                                                   {"1d1d", 0}}) {
    CAPTURE(row.text);
    CHECK(ParseRawTime(row.text) == row.seconds);
  }
}
