#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace outposts {

// Formats an income per day, hour, minute or second: the higher the income, the shorter the period.
struct ResourcePerPeriodFormatHelper {
  static constexpr std::string_view ValuePerDayFormatKey = "gui/resource/speed_day",
                                    ValuePerHourFormatKey = "gui/resource/speed_hour",
                                    ValuePerMinuteFormatKey = "gui/resource/speed_min",
                                    ValuePerSecondFormatKey = "gui/resource/speed_sec";

  static std::string LocalizeIncomePerHour(int32_t incomePerHour);
  static std::string LocalizedIncomePerDay(int32_t incomePerDay);
  static std::string LocalizedIncomePerPeriod(int64_t incomePerPeriod, std::string_view periodFormatString);
};

}  // namespace outposts
