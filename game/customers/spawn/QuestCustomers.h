#pragma once

#include <string>

#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace customers {

// Creates the figure of a quest's customer as a root of the scene. If the id contains "champ", it is the
// class of one of the player's champions, and the figure wears his current gear; throws for an unknown class.
// Any other id is the path of a template; returns an empty reference if there is no such template.
Ref<SceneObject> GetCustomerInstance(const std::string& id);

}  // namespace customers
