#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace craft_gui {

void ListCraftGuiComponents(ComponentList& list);

}  // namespace craft_gui
