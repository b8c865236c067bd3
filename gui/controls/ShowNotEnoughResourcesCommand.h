#pragma once

#include <vector>

#include "core/commands/Command.h"
#include "game/data/PriceContainer.h"

namespace gui {

// Opens the window that shows which resources the player lacks for these prices, and where to get them.
struct ShowNotEnoughResourcesCommand : Command<"gui.trigger.not_enough_resources"> {
  std::vector<PriceContainer> prices;
};

}  // namespace gui
