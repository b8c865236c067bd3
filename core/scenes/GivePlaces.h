#pragma once

#include <string>
#include <vector>

#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

namespace core {

// Each child of `places` marks where something stands in the scene, for example the building with the same
// name. This function compares the children with `names`, which come from the game's data. If a name has no
// child, another child is renamed or copied, and a warning is logged. Children with other names are hidden.
// Does nothing if `names` is empty. Returns whether anything has changed.
bool GivePlaces(SceneObject& places, const std::vector<std::string>& names);

}  // namespace core
