#pragma once

#include "core/requests/ICancellableRequest.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A request to block the screen for something that the player can do without: he may give it up sooner.
class ButtonCancellableRequest final : public DefaultCancellable {};

}  // namespace gui
