/*
 * Writes each cell's bit to the row and column copies together, so that they agree; cells outside
 * the grid are ignored.
 */
#include "game/pathfinder/WalkableGrid.h"

namespace pathfinder {

WalkableGrid::WalkableGrid(int32_t width, int32_t height, bool walkable)
    : _width(width), _height(height), _rows(height, width), _columns(width, height) {
  if (walkable)
    ForEachCell({0, 0}, {width - 1, height - 1}, [&](Vector2Int cell) { SetWalkableAt(cell, true); });
}

void WalkableGrid::SetWalkableAt(Vector2Int cell, bool walkable) {
  if (!Contains(cell)) return;
  _rows.Set(cell.y, cell.x, walkable);
  _columns.Set(cell.x, cell.y, walkable);
}

void WalkableGrid::BitLines::Set(int32_t line, int32_t at, bool on) {
  uint64_t& word = _bits[size_t((line + 1) * _words + at / 64)];
  uint64_t bit = uint64_t(1) << (at % 64);
  word = on ? word | bit : word & ~bit;
}

}  // namespace pathfinder
