#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace gui {

void ListControlComponents(ComponentList& list);

}  // namespace gui
