#pragma once

#include "core/requests/ICancellableRequest.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Blocks the screen during a request that the player can do without. The button to stop waiting appears
// sooner than for other requests.
class ButtonCancellableRequest final : public DefaultCancellable {};

}  // namespace gui
