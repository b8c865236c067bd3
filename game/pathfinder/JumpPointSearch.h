#pragma once

#include <vector>

#include "game/pathfinder/WalkableGrid.h"

namespace pathfinder {

// Finds a shortest route in eight directions that cuts no corner. Returns both ends and the cells where the
// route turns; empty if there is no route. The start may be a blocked cell, but the destination must be free.
// Can be called from any thread.
std::vector<Vector2Int> FindRouteCorners(const WalkableGrid& grid, Vector2Int start, Vector2Int destination);

}  // namespace pathfinder
