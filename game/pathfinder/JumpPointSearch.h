#pragma once

#include <vector>

#include "game/pathfinder/WalkableGrid.h"

namespace pathfinder {

// Finds a shortest route of horizontal, vertical and diagonal steps that cuts no corners of obstacles.
// Returns the start, the cells where the route turns, and the destination; empty if there is no route. The
// destination must be walkable, the start needn't be. Can be called from any thread.
std::vector<Vector2Int> FindRouteCorners(const WalkableGrid& grid, Vector2Int start, Vector2Int destination);

}  // namespace pathfinder
