#pragma once

#include "libs/base/Namespaces.h"

namespace core {
class IIoC;
}
namespace engine {
class ComponentList;
}

namespace shell_gui {

// The windows and the stage of the shell game.
struct ShellGuiServices {
  void RegisterServices(IIoC& ioc);
};

void RegisterShellGuiComponents(ComponentList& list);

}  // namespace shell_gui
