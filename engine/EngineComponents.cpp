#include "engine/EngineComponents.h"

#include "engine/scene/ComponentList.h"
#include "engine/scene/Navigation.h"
#include "engine/scene/Physics.h"

namespace engine {

void ListEngineComponents(ComponentList& list) { list.Add<BoxCollider, NavigationAgent>(); }

}  // namespace engine
