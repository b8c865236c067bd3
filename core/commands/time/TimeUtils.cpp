/*
 * Turns durations into short texts and rounds dates. Each formatter divides its duration into
 * whole units with Span, picks the units to show and joins numbers and suffixes through One and
 * Two, apart from ToShortTimer, which uses colons. The suffixes are shared state that
 * UpdateTimeLocalisation fills, so it must run before the formatters if their texts are to contain
 * unit names.
 */
#include "core/commands/time/TimeUtils.h"

#include <array>

#include "libs/base/Numbers.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace commands {
namespace {

constexpr int64_t WEEK_DAYS = 7, MONTH_DAYS = 30, YEAR_DAYS = 365;

// The values index SuffixKeys and Suffixes::texts, so the keys must keep the same order.
enum Unit { second, minute, hour, day, week, month, year };
constexpr std::string_view SuffixKeys[] = {"time/short/second", "time/short/minute", "time/short/hour",
                                           "time/short/day",    "time/short/week",   "time/short/month",
                                           "time/short/year"};
struct Suffixes {
  std::array<std::string, std::size(SuffixKeys)> texts;
};

// A duration, divided into whole units.
struct Span {
  // Rounding to milliseconds comes first, then the divisions drop the rest: 59.9996 s becomes
  // 60,000 ms and so 1 minute, but 59.9 s stays 59 seconds. The fields must keep their order,
  // because they are computed from earlier ones.
  explicit Span(double duration) : milliseconds(ToInt64(RoundAwayFromZero(duration * 1000))) {}
  int64_t milliseconds;
  int64_t seconds = milliseconds / 1000, minutes = seconds / 60, hours = minutes / 60, days = hours / 24;
  int64_t secondPart = seconds % 60, minutePart = minutes % 60, hourPart = hours % 24;
};

std::string One(int64_t count, Unit unit) {
  return Format("{0}{1}", count, ResettableSingleton<Suffixes>().texts[unit]);
}
std::string Two(int64_t count, Unit unit, int64_t smallCount, Unit smallUnit, bool hideZeroValues = false) {
  if (smallCount == 0 && hideZeroValues) return One(count, unit);
  return One(count, unit) + " " + One(smallCount, smallUnit);
}

}  // namespace

void TimeUtils::UpdateTimeLocalisation(
    const std::function<std::string(std::string_view key)>& localizedOrKey) {
  for (size_t unit = 0; unit < std::size(SuffixKeys); ++unit)
    ResettableSingleton<Suffixes>().texts[unit] = localizedOrKey(SuffixKeys[unit]);
}

std::string TimeUtils::ToTimeString(double duration, bool hideZeroValues) {
  Span span(duration);
  // Months are counted in what is left after whole years, and weeks in what is left after whole
  // months. 45 days give 1 month with 15 days over, and so 2 weeks; 364 days give 12 months and 0
  // weeks.
  int64_t daysOfYear = span.days % YEAR_DAYS, months = daysOfYear / MONTH_DAYS,
          daysOfMonth = daysOfYear % MONTH_DAYS;
  int64_t weeks = daysOfMonth / WEEK_DAYS, days = daysOfMonth % WEEK_DAYS;
  if (span.days >= YEAR_DAYS) return Two(span.days / YEAR_DAYS, year, months, month, hideZeroValues);
  if (months >= 1) return Two(months, month, weeks, week, hideZeroValues);
  if (weeks >= 1) return Two(weeks, week, days, day, hideZeroValues);
  if (days >= 1) return Two(days, day, span.hourPart, hour, hideZeroValues);
  if (span.hourPart >= 1) return Two(span.hourPart, hour, span.minutePart, minute, hideZeroValues);
  if (span.minutePart >= 1) return Two(span.minutePart, minute, span.secondPart, second, hideZeroValues);
  return span.secondPart == 0 && hideZeroValues ? "" : One(span.secondPart, second);
}

std::string TimeUtils::ToTimeStringShort(double duration) {
  Span span(duration);
  if (span.days >= YEAR_DAYS) return One(span.days / YEAR_DAYS, year);
  if (span.days >= MONTH_DAYS) return One(span.days / MONTH_DAYS, month);
  if (span.days >= WEEK_DAYS) return One(span.days / WEEK_DAYS, week);
  if (span.days >= 2) return One(span.days, day);
  // Exactly one hour is shown as 60 minutes.
  if (span.milliseconds > 3'600'000) return One(span.hours, hour);
  // Exactly one minute is likewise shown as 60 seconds; 60,001 ms give 1 minute.
  if (span.milliseconds > 60'000) return One(span.minutes, minute);
  return One(span.seconds, second);
}

std::string TimeUtils::ToOneDigitTimer(double duration) {
  Span span(duration);
  if (span.hours >= 1) return One(span.hours, hour);
  if (span.minutePart >= 1) return One(span.minutePart, minute);
  return One(span.secondPart, second);
}

std::string TimeUtils::ToShortTimer(double duration) {
  Span span(duration);
  // Hours aren't limited to a day: 90,000 s give "25:00".
  if (span.hours >= 1) return Format("{0}:{1:d2}", span.hours, span.minutePart);
  return Format("{0}:{1:d2}", span.minutePart, span.secondPart);
}

std::string TimeUtils::ToTimeStringDaysHours(double duration) {
  // For example, 84,600 s (23.5 hours) become 88,200 s, which gives 1 day and 0 hours.
  Span span(duration + 3600);  // an hour that has begun counts as a whole one
  if (span.days < 1) return One(span.hourPart, hour);
  return Two(span.days, day, span.hourPart, hour);
}

std::string TimeUtils::ToTimeStringHoursMinutes(double duration) {
  Span span(duration);
  if (span.hours < 1) return One(span.minutePart, minute);
  return Two(span.hours, hour, span.minutePart, minute);
}

std::string TimeUtils::ToTimeStringMinutesSeconds(double duration) {
  Span span(duration);
  if (span.minutes < 1) return One(span.secondPart, second);
  return Two(span.minutes, minute, span.secondPart, second);
}

double TimeUtils::TotalSeconds(DateTime dateTime) {
  // `dateTime` is a copy, so the caller's date keeps its offset.
  dateTime.utcOffset = 0;
  return dateTime.ToUnix();
}

DateTime TimeUtils::Round(const DateTime& date, double interval) {
  constexpr double YearOneToUnix = 62'135'596'800;
  // With an interval of 10, Unix time 25 lies halfway between two multiples and goes to 20, while
  // 35 goes to 40. `interval` is a divisor and must not be 0.
  double intervals = RoundToEven((TotalSeconds(date) + YearOneToUnix) / interval);
  DateTime rounded = DateTime::FromUnix(intervals * interval - YearOneToUnix);
  rounded.utcOffset = date.utcOffset;
  return rounded;
}

}  // namespace commands
