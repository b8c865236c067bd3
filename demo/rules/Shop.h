#pragma once

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class RuleContext;

// Gives the player the furniture among these rewards, because the client can't make furniture itself. The
// furniture goes to the storage.
void GiveFurniture(RuleContext& context, const Json& rewards);

}  // namespace demo
