#pragma once

#include "libs/base/Enums.h"

namespace core {

// The player's activities in and around the shop, each with its own view of the camera.
ENUM(ShopScreenMode, int32_t, None, Shop, Build, Expand, Surface, CustomBuild, Customer, City, Window)

}  // namespace core
