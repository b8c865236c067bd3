#pragma once

#include "core/requests/ICancellableRequest.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Blocks the screen for something that the player can do without: the button to stop waiting appears sooner
// than for other requests.
class ButtonCancellableRequest final : public DefaultCancellable {};

}  // namespace gui
