/*
 * Converts between world positions and grid cells, lists the cells of a straight line and blocks
 * fixed cells of a grid. World x and z become cell x and y; the height is ignored one way and set
 * to 0 the other way.
 */
#include "game/pathfinder/PathfinderHelpers.h"

#include "game/pathfinder/PathfinderSettings.h"
#include "game/pathfinder/WalkableGrid.h"
#include "game/shop/grid/MapItemOnGrid.h"

namespace pathfinder {

using shop::MapArithmetic;

Vector2Int PathfinderHelpers::GetGridPosition(const Vector3& position, const Vector3& mapStart) {
  return GetGridPosition(Vector2{position.x, position.z}, mapStart);
}

Vector2Int PathfinderHelpers::GetGridPosition(Vector2 position, const Vector3& mapStart) {
  return Vector2Int::Truncated((position - Vector2{mapStart.x, mapStart.z}) /
                               MapArithmetic::tileMultiplicator());
}

Vector3 PathfinderHelpers::GetWorldPosition(Vector2Int cell, const Vector3& mapStart) {
  return GetWorldPosition(cell.ToVector2(), mapStart);
}

Vector3 PathfinderHelpers::GetWorldPosition(Vector2 cell, const Vector3& mapStart) {
  float tile = MapArithmetic::tileMultiplicator();
  // The 0.25 isn't scaled with the tile. It moves the point off the cell's edge, where rounding
  // could make GetGridPosition return the neighbouring cell.
  return {mapStart.x + 0.25f + tile * cell.x, 0, mapStart.z + 0.25f + tile * cell.y};
}

std::vector<Vector2Int> PathfinderHelpers::GetLineBetweenTwoPoints(Vector2Int from, Vector2Int to) {
  Vector2Int span = to - from;
  Vector2Int diagonal{(span.x > 0) - (span.x < 0), (span.y > 0) - (span.y < 0)};
  bool wide = std::abs(span.x) > std::abs(span.y);
  Vector2Int straight = wide ? Vector2Int{diagonal.x, 0} : Vector2Int{0, diagonal.y};
  int32_t longest = std::abs(wide ? span.x : span.y), shortest = std::abs(wide ? span.y : span.x);

  std::vector<Vector2Int> line;
  // Takes one step per cell along the longer axis, and a diagonal one whenever `error` reaches
  // `longest`. From (0, 0) to (4, 2), this gives (0, 0), (1, 1), (2, 1), (3, 2), (4, 2). Both ends
  // are included; equal ends give one cell.
  for (int32_t i = 0, error = longest / 2; i <= longest; ++i) {
    line.push_back(from);
    error += shortest;
    bool sideways = error >= longest;
    if (sideways) error -= longest;
    from = from + (sideways ? diagonal : straight);
  }
  return line;
}

void PathfinderHelpers::AddFence(WalkableGrid& grid) {
  constexpr int32_t row = 5, length = 42, gateFrom = 19, gateTo = 22;
  // Blocks x from 0 to 18 and from 23 to 41, which leaves a gate four cells wide.
  for (int32_t x = 0; x < length; ++x)
    if (x < gateFrom || x > gateTo) grid.SetWalkableAt({x, row}, false);
  for (Vector2Int cell : PathfinderSettings::Settings().decorLockPositions) grid.SetWalkableAt(cell, false);
}

bool PathfinderHelpers::IsWalkableAt(const shop::MapItemOnGrid* item) {
  // A cell without an item is walkable. An item blocks it if it has no wrapper or lies on layer 0.
  return !item || (item->wrapper && item->layer != 0);
}

}  // namespace pathfinder
