/*
 * Works out a sector's rectangles, in tiles and in the world's units, from the ids of two corner
 * tiles.
 */
#include "game/shop/grid/AreaWrapper.h"

#include "game/shop/grid/MapArithmetic.h"

namespace shop {

AreaWrapper::AreaWrapper(std::span<const int32_t> tiles, int32_t size_x, AreaType type, int32_t index)
    : type(type), index(index) {
  if (tiles.size() < 2) return;
  constexpr Vector2 one{1, 1};
  start_tile = tiles[0];
  end_tile = tiles[1];
  Vector2 start = MapArithmetic::TileToVector(start_tile, size_x);
  Vector2 end = MapArithmetic::TileToVector(end_tile, size_x);
  // Both corners belong to the area, hence the added one. Corners (0, 0) and (13, 13) give a size
  // of 14 with walls, 12 without them, and 13 between the middles of the walls.
  grid = {start, end, end - start + one};
  gridInternal = {start + one, end - one, grid.size - one * 2};
  float tile = MapArithmetic::tileMultiplicator();
  visual = {start * tile, end * tile, grid.size * tile};
  visual.centerPosition = visual.start + MapArithmetic::GetVisualCenter(visual.size);
  visualInternal = {.start = start + one / 2, .size = grid.size - one};
}

}  // namespace shop
