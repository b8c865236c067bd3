#pragma once

#include <vector>

#include "engine/Vector2Int.h"

namespace shop {
class MapItemOnGrid;
}

namespace pathfinder {

class WalkableGrid;

// Converts between cells and the world. `mapStart` is the pathfinder's gridStartPosition.
class PathfinderHelpers {
 public:
  // Fractions are cut off, and the cell may lie outside the grid.
  static Vector2Int GetGridPosition(const Vector3& position, const Vector3& mapStart);
  static Vector2Int GetGridPosition(Vector2 position, const Vector3& mapStart);
  // The cell's point on the ground.
  static Vector3 GetWorldPosition(Vector2Int cell, const Vector3& mapStart);
  static Vector3 GetWorldPosition(Vector2 cell, const Vector3& mapStart);

  // All cells of the line, with both ends.
  static std::vector<Vector2Int> GetLineBetweenTwoPoints(Vector2Int from, Vector2Int to);
  // Blocks the fence along the street, except for its gate, and the scenery that is in the way.
  static void AddFence(WalkableGrid& grid);
  // People can walk over furniture above layer 0, such as a carpet, and over cells without furniture (null).
  static bool IsWalkableAt(const shop::MapItemOnGrid* item);
};

}  // namespace pathfinder
