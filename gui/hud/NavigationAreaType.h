#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The areas between which the navigation menu moves the player.
ENUM(NavigationAreaType, int32_t, Shop = 0, City, Guild, Arcade, Runner, GlobalMap)

}  // namespace gui
