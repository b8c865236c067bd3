#pragma once

#include "libs/base/Enums.h"

namespace core {

// The places that the game shows, one at a time. Default means none of them.
ENUM(SceneType, int32_t, Default, shopScene, cityScene, dungeonScene, towerDefenceScene, wagonScene, runScene,
     outpost_1, outpost_2)

// Features that widen the camera's bounds for a while.
ENUM(AdditionalBoundFeature, int32_t, WagonGame)

}  // namespace core
