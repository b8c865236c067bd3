#pragma once

#include "libs/base/Enums.h"

namespace core {

// What a finger met: a part of the interface, a flat thing, a thing of the 3D world.
ENUM(RouterType, int32_t, ObjectUI, Object2d, Object3d, Other)

}  // namespace core
