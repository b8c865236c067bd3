#pragma once

#include "core/commands/Command.h"

namespace inventory_gui {

// Sent after the player has paid to get an item crafted immediately. If he is choosing an item for a hero,
// the list of items is opened again, with the new item.
struct RefreshCustomInventoryCommand : Command<"gui.character_info_window.refresh_custom_inv"> {};

}  // namespace inventory_gui
