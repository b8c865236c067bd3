#pragma once

#include "game/shop/grid/MapArithmetic.h"

namespace shop {

// A position on the grid, in tiles, and the rotation of the object there.
struct MapPosition {
  Vector2 gridPosition;
  int32_t rotation = 0;

  bool operator==(const MapPosition&) const = default;

  Vector2 visualPosition() const { return gridPosition * MapArithmetic::tileMultiplicator(); }
  Vector2 shiftVisualCenter() const {
    return visualPosition() + MapArithmetic::vector2TileMultiplicator() / 2;
  }
  Vector2 shiftVisualCorner() const { return shiftVisualCenter(); }
  Vector2 shiftVisualWall() const {
    return MapArithmetic::ShiftPositionByRotation(rotation, visualPosition(),
                                                  {0, MapArithmetic::tileMultiplicator() / 4});
  }
};

}  // namespace shop
