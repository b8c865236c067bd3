/*
 * Declares the one function that enters the widget classes into a list.
 */
#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace gui {

void RegisterWidgetComponents(ComponentList& list);

}  // namespace gui
