#pragma once

#include "libs/base/Enums.h"

namespace core {

// The pool is destroyed when this part of the game ends. None: the pool stays.
ENUM(PoolTag, int32_t, None, Runner)

// Whether pooled objects belong to the user interface or to the world.
ENUM(PoolScope, int32_t, sUI, s3D)

}  // namespace core
