#pragma once

#include "libs/base/Enums.h"

namespace core {

// What the player does in the shop and around it, as far as the camera looks at it differently.
ENUM(ShopScreenMode, int32_t, None, Shop, Build, Expand, Surface, CustomBuild, Customer, City, Window)

}  // namespace core
