#pragma once

#include <memory>

#include "core/commands/Command.h"
#include "core/requests/ICancellableRequest.h"

namespace gui {

// Blocks all touches on the screen until `cancelHandler` is cancelled.
struct SplashScreenShowScreenBlockerTrigger : Command<"splash_screen.screen_blocker"> {
  std::shared_ptr<ICancellableRequest> cancelHandler;
};

}  // namespace gui
