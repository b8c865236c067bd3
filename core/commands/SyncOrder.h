#pragma once

#include "libs/base/Enums.h"

namespace commands {

// After a connect, the commands with the player's state are handled in this order, lowest first. Equal ones
// keep the order in which they arrived.
ENUM(SyncOrder, int32_t, System = 0, SurfaceKit = 50, ExternalItems = 50, Player = 52, General = 100,
     Heroes = 101, DungeonRuns = 105, Stock = 110, Town = 189, Quest = 190, BattlePass = 191, Craft = 200,
     Workers = 240, DailyBonus = 260, Outpost = 280)

}  // namespace commands
