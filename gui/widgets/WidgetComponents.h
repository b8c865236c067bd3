#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace gui {

// Bars, graphics, layouts and lists.
void RegisterWidgetComponents(ComponentList& list);

}  // namespace gui
