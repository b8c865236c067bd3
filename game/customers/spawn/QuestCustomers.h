#pragma once

#include <string>

#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace customers {

// Puts the figure of a quest's customer into the scene, as a root. An id with "champ" in it is the class of
// one of the player's champions, who comes as he is dressed; an unknown one raises an error. Any other id is
// the path of a template, and without that there is none.
Ref<SceneObject> GetCustomerInstance(const std::string& id);

}  // namespace customers
