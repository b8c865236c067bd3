#pragma once

#include "core/commands/Command.h"

namespace core {

// There is a new RaycastForwarder to listen to.
struct RaycastForwarderInitializedCommand : commands::Command<"internal.input_system.init"> {};

}  // namespace core
