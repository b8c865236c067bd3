#pragma once

#include <string>
#include <vector>

#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

namespace core {

// Makes sure that `places` has an object below it for each of these names: things that the data name stand at
// the object of the same name. Where one is missing, it renames the next object whose own name isn't asked
// for, or else copies one, always in the same order, and logs that. Objects that nobody needs are hidden.
// With no names nothing changes. True when something has changed.
bool GivePlaces(SceneObject& places, const std::vector<std::string>& names);

}  // namespace core
