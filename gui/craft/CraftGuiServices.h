/*
 * Declares the function that fills a component list for the craft gui.
 */
#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace craft_gui {

void RegisterCraftGuiComponents(ComponentList& list);

}  // namespace craft_gui
