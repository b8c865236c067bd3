#pragma once

#include <memory>

#include "core/commands/Command.h"
#include "core/requests/ICancellableRequest.h"

namespace gui {

// Asks the splash screen to take all touches until the request is cancelled.
struct SplashScreenShowScreenBlockerTrigger : Command<"splash_screen.screen_blocker"> {
  std::shared_ptr<ICancellableRequest> cancelHandler;
};

}  // namespace gui
