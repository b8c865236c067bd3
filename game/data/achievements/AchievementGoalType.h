#pragma once

#include "libs/base/Enums.h"

namespace data {

// Achievements whose progress is counted by the client.
ENUM(AchievementGoalType, int32_t, fill_showcase = 0, special_guild_log)

}  // namespace data
