#pragma once

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class RuleContext;

// Replaces rewards that the player can't use any more by talent tokens, which are always useful. Finds
// rewards anywhere in the JSON.
Json KeepWorth(RuleContext& context, Json rewards);

// Calls KeepWorth, and multiplies coins by a factor for the player's level, because the data gives amounts
// for level 1. Works for prices, too.
Json PayByLevel(RuleContext& context, Json rewards);

}  // namespace demo
