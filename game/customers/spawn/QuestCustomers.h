#pragma once

#include <string>

#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace customers {

// Creates the figure of a quest's customer as a root of the scene. If the id contains "champ", it names the
// class of one of the player's champions, and the figure looks like him. Throws if the player has no such
// champion. Any other id is the path of a template. Returns an empty reference if there is no such template.
Ref<SceneObject> GetCustomerInstance(const std::string& id);

}  // namespace customers
