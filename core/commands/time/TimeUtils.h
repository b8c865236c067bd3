#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include "libs/base/Clock.h"

namespace commands {

// Formats times for the player: "1h 2m", "2:05". Durations are in seconds; a month has 30 days, a year 365.
class TimeUtils {
 public:
  // Reads the names of the units ("h", "m", …) in the player's language. Without them only numbers are shown.
  // Called whenever the language of the interface changes.
  static void UpdateTimeLocalisation(const std::function<std::string(std::string_view key)>& localizedOrKey);

  // The two largest units: "1h 0m". With `hideZeroValues` the second one is left out if it is 0, and a
  // duration of 0 gives an empty text.
  static std::string ToTimeString(double duration, bool hideZeroValues);
  // Only the largest unit: "3d". Between one and two days, hours are shown: "26h".
  static std::string ToTimeStringShort(double duration);
  // Only the largest of hours, minutes and seconds: "50h".
  static std::string ToOneDigitTimer(double duration);
  // "1:02": hours and minutes, or minutes and seconds if it is less than an hour.
  static std::string ToShortTimer(double duration);

  // These functions use the two units in their names, or only the smaller one if the larger one is 0.
  // ToTimeStringDaysHours counts an hour that has begun as a whole one.
  static std::string ToTimeStringDaysHours(double duration);
  static std::string ToTimeStringHoursMinutes(double duration);
  static std::string ToTimeStringMinutesSeconds(double duration);

  // Convert between dates and Unix times. Time zones are ignored.
  static DateTime UnixTimeStampToDateTime(double seconds) { return DateTime::FromUnix(seconds); }
  static double TotalSeconds(DateTime dateTime);
  static int64_t DateTimeToUnixTimeStamp(const DateTime& dateTime) { return int64_t(TotalSeconds(dateTime)); }
  // Rounds a date to a multiple of `interval` seconds since the beginning of the year 1. Halves are rounded
  // to the even multiple.
  static DateTime Round(const DateTime& date, double interval);
};

}  // namespace commands
