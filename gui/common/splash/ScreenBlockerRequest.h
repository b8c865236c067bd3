#pragma once

#include "core/requests/ICancellableRequest.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A request that blocks the screen until it ends. After some seconds, a button to cancel the request appears.
// The player gets this button sooner than for other requests.
class ButtonCancellableRequest final : public DefaultCancellable {};

}  // namespace gui
