#pragma once

#include <memory>

#include "core/commands/Command.h"

namespace shop {

class MapItemWrapper;

// Sent before a piece of furniture is taken from its place and put into storage.
struct MoveToStockTrigger : Command<"game.shop.move_to_stock_trigger"> {
  std::shared_ptr<MapItemWrapper> mapItem;
};

}  // namespace shop
