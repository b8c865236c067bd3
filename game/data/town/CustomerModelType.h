#pragma once

#include "libs/base/Enums.h"

namespace data {

// Where the look of a figure comes from.
ENUM(CustomerModelType, int32_t, Preset = 0, Champion, Hero)

}  // namespace data
