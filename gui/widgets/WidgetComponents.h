#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace gui {

// Registers the components for bars, graphics, layouts and lists.
void RegisterWidgetComponents(ComponentList& list);

}  // namespace gui
