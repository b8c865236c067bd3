#pragma once

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class Turn;

// The furniture among these rewards, which the client can't make itself: it comes to the storage.
void GiveFurniture(Turn& turn, const Json& rewards);

}  // namespace demo
