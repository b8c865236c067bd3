#pragma once

#include "libs/base/Enums.h"

namespace data {

// The source of a figure's looks: a template (Preset), a champion, or one of the player's heroes.
ENUM(CustomerModelType, int32_t, Preset = 0, Champion, Hero)

}  // namespace data
