#pragma once

#include <vector>

#include "engine/Vector2Int.h"

namespace shop {
class MapItemOnGrid;
}

namespace pathfinder {

class WalkableGrid;

// Functions for cells of the shop's grid. `mapStart` is IPathfinderService::gridStartPosition.
class PathfinderHelpers {
 public:
  // The cell at a position in the world. It may lie outside the grid.
  static Vector2Int GetGridPosition(const Vector3& position, const Vector3& mapStart);
  static Vector2Int GetGridPosition(Vector2 position, const Vector3& mapStart);
  // The middle of the cell, at height 0.
  static Vector3 GetWorldPosition(Vector2Int cell, const Vector3& mapStart);
  static Vector3 GetWorldPosition(Vector2 cell, const Vector3& mapStart);

  // Returns all cells of the line, including both ends.
  static std::vector<Vector2Int> GetLineBetweenTwoPoints(Vector2Int from, Vector2Int to);
  // Blocks the fence along the street, except for its gate, and the cells in
  // PathfinderSettings::decorLockPositions, where scenery is in the way.
  static void AddFence(WalkableGrid& grid);
  // Whether people can walk over the item. True for furniture outside layer 0, such as carpets, and for null.
  static bool IsWalkableAt(const shop::MapItemOnGrid* item);
};

}  // namespace pathfinder
