#pragma once

#include "core/commands/Command.h"

namespace inventory_gui {

// Sent when an item was crafted immediately. An open list of items for a hero then shows it.
struct RefreshCustomInventoryCommand : Command<"gui.character_info_window.refresh_custom_inv"> {};

}  // namespace inventory_gui
