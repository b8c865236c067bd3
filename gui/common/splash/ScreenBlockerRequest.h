#pragma once

#include <memory>

#include "core/commands/Command.h"
#include "core/requests/ICancellableRequest.h"

namespace gui {

// Asks the splash screen to take all touches until the request is cancelled.
struct SplashScreenShowScreenBlockerTrigger : Command<"splash_screen.screen_blocker"> {
  std::shared_ptr<ICancellableRequest> cancelHandler;
};

// One that the player may cancel himself when it takes long.
class ButtonCancellableRequest final : public DefaultCancellable {};

}  // namespace gui
