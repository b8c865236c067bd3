#pragma once

#include <vector>

#include "core/commands/Command.h"
#include "game/data/PriceContainer.h"

namespace gui {

// Sent by GUIUtils to the window that shows what is missing of these prices, and where to get it.
struct ShowNotEnoughResourcesCommand : Command<"gui.trigger.not_enough_resources"> {
  std::vector<PriceContainer> prices;
};

}  // namespace gui
