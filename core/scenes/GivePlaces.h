#pragma once

#include <string>
#include <vector>

#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

namespace core {

// The game's data refers to places in the scene by name. Makes sure that `places` has a child for each of
// these names. For a missing name it renames a child that no name refers to, or copies one, and logs this.
// The order is always the same. Children that aren't needed are hidden. Does nothing if `names` is empty.
// Returns whether anything has changed.
bool GivePlaces(SceneObject& places, const std::vector<std::string>& names);

}  // namespace core
