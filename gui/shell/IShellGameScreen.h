#pragma once

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace shell_gui {

// The arcade, for the navigation menu.
class IShellGameScreen {
 public:
  virtual ~IShellGameScreen() = default;
  virtual void Open(Delegate<> onExit) = 0;
};

}  // namespace shell_gui
