#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace towndefence {

void ListTownDefenceComponents(ComponentList& list);

}  // namespace towndefence
