#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace scene {

// Cameras, light and figures.
void ListSceneComponents(ComponentList& list);

}  // namespace scene
