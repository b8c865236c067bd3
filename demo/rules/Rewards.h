#pragma once

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class Turn;

// Rewards keep their worth, wherever they stand in this: for what has no use for the player any more he gets
// talent tokens, which always have one.
Json KeepWorth(Turn& turn, Json rewards);

// The same, and coins are written as for level 1: they become more, as his trade brings more. For prices,
// too.
Json PayByLevel(Turn& turn, Json rewards);

}  // namespace demo
