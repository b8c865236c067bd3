#pragma once

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace shell_gui {

// The screen of the arcade, as the navigation menu sees it.
class IShellGameScreen {
 public:
  virtual ~IShellGameScreen() = default;
  virtual void Open(Delegate<> onExit) = 0;
};

}  // namespace shell_gui
