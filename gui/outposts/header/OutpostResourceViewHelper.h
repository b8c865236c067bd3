#pragma once

#include <string>
#include <string_view>

#include "libs/base/Namespaces.h"

namespace data {
struct OutpostTemplate;
}

namespace outposts_gui {

// An hourly speed in short, by the hour or by the day, as the outpost shows that resource.
struct OutpostResourceViewHelper {
  static constexpr std::string_view SpeedDayLoc = "gui/resource/speed_day_short",
                                    SpeedHourLoc = "gui/resource/speed_hour_short";

  // With at most one decimal; red when the outpost stands still.
  static std::string CreateResourceSpeedStringColored(const OutpostTemplate& template_,
                                                      const std::string& resourceName, double value);
  // With as many decimals as a small gain needs, up to two. Nothing here uses whole numbers.
  static std::string CreateResourceSpeedString(const OutpostTemplate& template_,
                                               const std::string& resourceName, double value,
                                               bool isFloat = true);
};

}  // namespace outposts_gui
