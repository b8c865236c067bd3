#pragma once

#include "core/requests/ICancellableRequest.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A request that blocks the screen. The button to cancel it appears sooner than for other requests.
class ButtonCancellableRequest final : public DefaultCancellable {};

}  // namespace gui
