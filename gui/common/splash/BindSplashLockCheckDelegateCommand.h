#pragma once

#include <functional>

#include "core/commands/Command.h"

namespace gui {

// The splash screen fills in both functions. They stay empty if there is no splash screen.
struct BindSplashLockCheckDelegateCommand : Command<"splash_screen.bind_on_splash_delegate"> {
  std::function<bool()> getSplashLockedDelegate;   // whether the splash screen is active
  std::function<bool()> getSplashGoingToInactive;  // whether the splash picture is fading out or gone
};

}  // namespace gui
