#pragma once

#include "libs/base/Enums.h"

namespace core {

// When a pool is destroyed automatically. None: never. Runner: when the scene of the run game is unloaded.
ENUM(PoolTag, int32_t, None, Runner)

// Whether pooled objects belong to the user interface or to the world.
ENUM(PoolScope, int32_t, sUI, s3D)

}  // namespace core
