#pragma once

#include <memory>

#include "core/commands/Command.h"

namespace shop {

class MapItemWrapper;

// A piece is about to be put away. It still stands, and the server hasn't been told.
struct MoveToStockTrigger : Command<"game.shop.move_to_stock_trigger"> {
  std::shared_ptr<MapItemWrapper> mapItem;
};

}  // namespace shop
