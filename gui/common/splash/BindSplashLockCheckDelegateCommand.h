#pragma once

#include <functional>

#include "core/commands/Command.h"

namespace gui {

// Asks the splash screen for two functions. They stay empty when there is no splash screen.
struct BindSplashLockCheckDelegateCommand : Command<"splash_screen.bind_on_splash_delegate"> {
  std::function<bool()> getSplashLockedDelegate;   // whether the splash screen is active
  std::function<bool()> getSplashGoingToInactive;  // whether its picture is fading or gone
};

}  // namespace gui
