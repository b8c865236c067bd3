#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The areas of the game that the navigation menu leads to.
ENUM(NavigationAreaType, int32_t, Shop = 0, City, Guild, Arcade, Runner, GlobalMap)

}  // namespace gui
