#pragma once

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace shell_gui {

// Opens the start window of the shell game. The navigation menu uses this interface.
class IShellGameScreen {
 public:
  virtual ~IShellGameScreen() = default;
  virtual void Open(Delegate<> onExit) = 0;
};

}  // namespace shell_gui
