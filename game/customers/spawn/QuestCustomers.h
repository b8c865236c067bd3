#pragma once

#include <string>

#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace customers {

// Creates the figure of a quest's customer as a root of the scene. An `id` that contains "champ" is the class
// of one of the player's champions, and the figure looks like this champion. Throws if the player has no such
// champion. Any other `id` is the path of a template. If the template is missing, returns an empty reference.
Ref<SceneObject> GetCustomerInstance(const std::string& id);

}  // namespace customers
