#pragma once

#include "core/commands/Command.h"

namespace inventory_gui {

// Sent when the player has had an item crafted at once, so that an open picker lists it.
struct RefreshCustomInventoryCommand : Command<"gui.character_info_window.refresh_custom_inv"> {};

}  // namespace inventory_gui
