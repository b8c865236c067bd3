#pragma once

#include "libs/base/Enums.h"

namespace core {

// Pools that end together, with the part of the game that needs them. None: they stay.
ENUM(PoolTag, int32_t, None, Runner)

// Where pooled objects belong: to the user interface or to the world.
ENUM(PoolScope, int32_t, sUI, s3D)

}  // namespace core
