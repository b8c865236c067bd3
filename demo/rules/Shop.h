#pragma once

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class RuleContext;

// Puts the furniture among these rewards into the storage: the client can't make furniture itself.
void GiveFurniture(RuleContext& context, const Json& rewards);

}  // namespace demo
