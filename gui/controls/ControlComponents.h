/*
 * Declares the function that adds the gui controls to a ComponentList.
 */
#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace gui {

void RegisterControlComponents(ComponentList& list);

}  // namespace gui
