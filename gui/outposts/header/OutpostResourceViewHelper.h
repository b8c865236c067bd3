#pragma once

#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace data {
struct OutpostTemplate;
}

namespace outposts_gui {

// Formats how much an outpost produces, per hour or per day as its template says.
struct OutpostResourceViewHelper {
  static constexpr std::string_view SpeedDayLoc = "gui/resource/speed_day_short",
                                    SpeedHourLoc = "gui/resource/speed_hour_short";

  // The text has at most one decimal, and is red if `value` is 0.
  static std::string CreateResourceSpeedStringColored(const OutpostTemplate& template_,
                                                      const std::string& resourceName, double value);
  // The text has up to two decimals, so that a small gain is visible. If `isFloat` is false, the text has no
  // decimals.
  static std::string CreateResourceSpeedString(const OutpostTemplate& template_,
                                               const std::string& resourceName, double value,
                                               bool isFloat = true);
};

}  // namespace outposts_gui
