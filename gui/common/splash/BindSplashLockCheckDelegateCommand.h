#pragma once

#include <functional>

#include "core/commands/Command.h"

namespace gui {

// A question to the splash screen, which fills in both functions. They stay empty when there is none.
struct BindSplashLockCheckDelegateCommand : Command<"splash_screen.bind_on_splash_delegate"> {
  std::function<bool()> getSplashLockedDelegate;   // it holds the game
  std::function<bool()> getSplashGoingToInactive;  // it is about to go
};

}  // namespace gui
