#pragma once

#include "libs/base/Enums.h"

namespace data {

// The source of a figure's looks.
ENUM(CustomerModelType, int32_t, Preset = 0, Champion, Hero)

}  // namespace data
