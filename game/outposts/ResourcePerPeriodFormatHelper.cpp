/*
 * Picks the period in which an income reads best, from seconds to days, and puts the whole number
 * into that period's localized text.
 */
#include "game/outposts/ResourcePerPeriodFormatHelper.h"

#include "core/localisation/Localized.h"

namespace outposts {

std::string ResourcePerPeriodFormatHelper::LocalizeIncomePerHour(int32_t incomePerHour) {
  // Widened to 64 bits before multiplying, so a large negative income can't overflow.
  if (incomePerHour <= 0) return LocalizedIncomePerPeriod(int64_t(incomePerHour) * 24, ValuePerDayFormatKey);
  // Divisions drop the remainder: 7300 per hour becomes 2 per second. Exactly 3600 becomes 60 per
  // minute.
  if (incomePerHour > 3600) return LocalizedIncomePerPeriod(incomePerHour / 3600, ValuePerSecondFormatKey);
  if (incomePerHour > 60) return LocalizedIncomePerPeriod(incomePerHour / 60, ValuePerMinuteFormatKey);
  return LocalizedIncomePerPeriod(incomePerHour, ValuePerHourFormatKey);
}

std::string ResourcePerPeriodFormatHelper::LocalizedIncomePerDay(int32_t incomePerDay) {
  // 50 per day becomes 2 per hour, while 23 stays per day.
  return incomePerDay >= 24 ? LocalizeIncomePerHour(incomePerDay / 24)
                            : LocalizedIncomePerPeriod(incomePerDay, ValuePerDayFormatKey);
}

std::string ResourcePerPeriodFormatHelper::LocalizedIncomePerPeriod(int64_t incomePerPeriod,
                                                                    std::string_view periodFormatString) {
  return localisation::Localized(periodFormatString, incomePerPeriod);
}

}  // namespace outposts
