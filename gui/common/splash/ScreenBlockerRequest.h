#pragma once

#include "core/requests/ICancellableRequest.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A request to block the screen for something that the player can do without: the button to stop waiting
// appears sooner.
class ButtonCancellableRequest final : public DefaultCancellable {};

}  // namespace gui
