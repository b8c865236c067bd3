#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include "libs/base/Clock.h"

namespace commands {

// Times as the player reads them: "1h 2m", "2:05". Durations are in seconds; a month has 30 days, a year 365.
class TimeUtils {
 public:
  // Reads the suffixes ("h", "m", …) in the player's language; until then there are only numbers. Called
  // whenever the texts of the interface change.
  static void UpdateTimeLocalisation(const std::function<std::string(std::string_view key)>& localizedOrKey);

  // The two largest units, "1h 0m". `hideZeroValues` leaves out the second one, and a duration of 0
  // altogether.
  static std::string ToTimeString(double duration, bool hideZeroValues);
  // Shows only one unit, "26h"; days begin with the second one.
  static std::string ToTimeStringShort(double duration);
  // The largest of hours, minutes and seconds.
  static std::string ToOneDigitTimer(double duration);
  // "1:02" of hours and minutes, or of minutes and seconds below an hour.
  static std::string ToShortTimer(double duration);

  // A certain pair of units, or the smaller one alone. Begun hours count as whole ones.
  static std::string ToTimeStringDaysHours(double duration);
  static std::string ToTimeStringHoursMinutes(double duration);
  static std::string ToTimeStringMinutesSeconds(double duration);

  // Convert between dates and Unix times, without regard to time zones.
  static DateTime UnixTimeStampToDateTime(double seconds) { return DateTime::FromUnix(seconds); }
  static double TotalSeconds(DateTime dateTime);
  static int64_t DateTimeToUnixTimeStamp(const DateTime& dateTime) { return int64_t(TotalSeconds(dateTime)); }
  // The nearest date that is a whole number of intervals (in seconds) after the year 1 began; halves go to
  // the even number.
  static DateTime Round(const DateTime& date, double interval);
};

}  // namespace commands
