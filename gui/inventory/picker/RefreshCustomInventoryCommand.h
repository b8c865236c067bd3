#pragma once

#include "core/commands/Command.h"

namespace inventory_gui {

// The player has had gear crafted on the spot: an open picker of gear should list it.
struct RefreshCustomInventoryCommand : Command<"gui.character_info_window.refresh_custom_inv"> {};

}  // namespace inventory_gui
