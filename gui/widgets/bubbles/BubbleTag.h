#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The kinds of bubbles over the scene. Each window defines which kinds are visible while the window is on
// top.
FLAG_ENUM(BubbleTag, int32_t, None = 0, Default = 1, ShopExpand = 2, DungeonTeamAdd = 4, DungeonRun = 8,
          MapItemUpgrade = 16, CityBuilding = 32, DungeonTeamInfo = 64, TowerDefence = 128,
          MapItemLevel = 256, WagonGame = 512, UpgradeComplete = 1024, WagonGameEvent = 2048,
          MapItemUpgradeOutpost = 4096, MapItemLevelOutpost = 8192, OutpostDefault = 16384,
          OutpostCounter = 32768, RunGameEvent = 65536)

}  // namespace gui
