#pragma once

#include "libs/base/Enums.h"

namespace data {

// The patterned backgrounds of portraits.
ENUM(PatternName, int32_t, none = 0, green, gray, red, yellowHard, violet, dark_brown, white_brown, yellow,
     orange, red_class, purple, blue_class, yellow_class, turquoise, light_green, brown, green_class,
     violet_class, blue, ruby, sand)

}  // namespace data
