#pragma once

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class Turn;

// Gives the furniture among these rewards, which the client can't make itself. It goes to the storage.
void GiveFurniture(Turn& turn, const Json& rewards);

}  // namespace demo
