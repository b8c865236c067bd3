#pragma once

#include "libs/base/Enums.h"

namespace core {

// What kind of object was touched: a part of the interface, a 2D object or a 3D object. Other: nothing, or
// unknown.
ENUM(RouterType, int32_t, ObjectUI, Object2d, Object3d, Other)

}  // namespace core
