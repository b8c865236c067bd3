/*
 * Declares the function that adds the siege's components to the engine's list.
 */
#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace towndefence {

void RegisterTownDefenceComponents(ComponentList& list);

}  // namespace towndefence
