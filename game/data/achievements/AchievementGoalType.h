#pragma once

#include "libs/base/Enums.h"

namespace data {

// The achievements that the client counts itself.
ENUM(AchievementGoalType, int32_t, fill_showcase = 0, special_guild_log)

}  // namespace data
