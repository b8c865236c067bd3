#pragma once

#include "core/commands/Command.h"

namespace core {

// A new RaycastForwarder exists and can be listened to.
struct RaycastForwarderInitializedCommand : commands::Command<"internal.input_system.init"> {};

}  // namespace core
