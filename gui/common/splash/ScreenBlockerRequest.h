#pragma once

#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"

namespace gui {

// A request to block the screen that the player may cancel himself when it takes long.
class ButtonCancellableRequest final : public DefaultCancellable {};

}  // namespace gui
