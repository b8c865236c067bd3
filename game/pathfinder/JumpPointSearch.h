#pragma once

#include <vector>

#include "game/pathfinder/WalkableGrid.h"

namespace pathfinder {

// A shortest route in eight directions that cuts no corner: the cells where it turns, with both ends. Empty
// when there is none. The start may be blocked, the destination not. From any thread.
std::vector<Vector2Int> FindRouteCorners(const WalkableGrid& grid, Vector2Int start, Vector2Int destination);

}  // namespace pathfinder
