#pragma once

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class RuleContext;

// Sends the furniture among these rewards, which the client can't make itself. It goes to the storage.
void GiveFurniture(RuleContext& context, const Json& rewards);

}  // namespace demo
