#pragma once

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class RuleContext;

// Returns the rewards with talent tokens, which are always of use, in place of each reward that the player
// can't use any more. The rewards may stand anywhere in the JSON.
Json KeepWorth(RuleContext& context, Json rewards);

// The same, but coins, which are written as for level 1, also grow with the player's level. It works for
// prices, too.
Json PayByLevel(RuleContext& context, Json rewards);

}  // namespace demo
