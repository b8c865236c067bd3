#pragma once

#include <string>
#include <vector>

#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

namespace core {

// What the data name stands in a scene where an object of that name is. Sees to it that there is one for each
// of these names below `places`: those that lack one get the next whose own name isn't asked for, or else a
// copy of one, always in the same order, and the log tells. Places that nobody needs are hidden. Without any
// name all stays as it is. True when something has changed.
bool GivePlaces(SceneObject& places, const std::vector<std::string>& names);

}  // namespace core
