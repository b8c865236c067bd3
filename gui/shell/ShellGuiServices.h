/*
 * Declares how the shell game's GUI registers its screen service and its components.
 */
#pragma once

#include "libs/base/Namespaces.h"

namespace core {
class IIoC;
}
namespace engine {
class ComponentList;
}

namespace shell_gui {

struct ShellGuiServices {
  void RegisterServices(IIoC& ioc);
};

void RegisterShellGuiComponents(ComponentList& list);

}  // namespace shell_gui
