/*
 * Finds free cells for people and moves them there at once. A world position is turned into a
 * cell, square rings around it are searched from the inside out, and the chosen cell is turned
 * back into a position. `_busyGrid` holds the cells already given away, so that people moved in
 * the same call don't land on one cell.
 */
#include "game/pathfinder/CustomerTeleportService.h"

#include <algorithm>

#include "engine/scene/Transform.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/pathfinder/WalkableGrid.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "libs/base/Random.h"
#include "libs/logging/CustomLog.h"

namespace pathfinder {

Vector2Int CustomerTeleportService::CellOf(const Vector3& position) const {
  return PathfinderHelpers::GetGridPosition(position, _pathfinderService.gridStartPosition());
}

Vector3 CustomerTeleportService::NearestFreePlace(Vector2Int cell) {
  return PathfinderHelpers::GetWorldPosition(CalculateNearestFreeSpace(cell),
                                             _pathfinderService.gridStartPosition());
}

void CustomerTeleportService::TeleportToClosestFreeSpace(std::span<const Ref<IPathAgent>> agents) {
  for (const Ref<IPathAgent>& agent : agents)
    if (agent) agent->SetWorldPosition(NearestFreePlace(CellOf(agent->WorldPosition())));
  // Cleared only after the whole group has moved, since each search must see the cells given to
  // the agents before.
  _busyGrid.clear();
}

void CustomerTeleportService::TeleportToClosestFreeSpace(Transform& view) {
  view.SetPosition(NearestFreePlace(CellOf(view.position())));
}

void CustomerTeleportService::TeleportToClosestFreeSpace(IPathAgent& agent) {
  // A cell found by the search is walkable, so NearestFreePlace then only converts it to a
  // position.
  agent.SetWorldPosition(NearestFreePlace(CalculateNearestFreeGrid(CellOf(agent.WorldPosition()))));
  _busyGrid.clear();
}

Vector2Int CustomerTeleportService::CalculateNearestFreeGrid(Vector2Int cell, bool exceptCurrent) {
  // With `exceptCurrent`, the search starts even if the cell itself is free.
  return !exceptCurrent && _pathfinderService.HasPath(cell) ? cell : CalculateFreeSpace(cell);
}

Vector2Int CustomerTeleportService::CalculateNearestFreeSpace(Vector2Int cell) {
  return _pathfinderService.IsTeleport(cell) ? cell : CalculateFreeSpace(cell);
}

Vector2Int CustomerTeleportService::CalculateFreeSpace(Vector2Int cell) {
  Vector2Int size = _pathfinderService.Size();
  // No cell of the grid is farther away than its longer side. On a 10 by 6 grid, the cell (9, 5)
  // lies on ring 9 around (0, 0).
  for (int32_t radius = 1; radius <= std::max(size.x, size.y); ++radius) {
    std::vector<Vector2Int> ring = GetRadiusPoints(cell, radius);
    std::erase_if(ring, [this](Vector2Int point) { return !CanTeleportHere(point); });
    if (!ring.empty()) return _busyGrid.emplace_back(ring[size_t(Chance().Range(0, int32_t(ring.size())))]);
  }
  CustomLog::LogError("Can not find free space to teleport");
  // The caller gets the old cell back, so a person stays there even if it is blocked.
  return cell;
}

std::vector<Vector2Int> CustomerTeleportService::GetRadiusPoints(Vector2Int center, int32_t radius) {
  std::vector<Vector2Int> ring;
  ForEachCell({-radius, -radius}, {radius, radius}, [&](Vector2Int step) {
    // Keeps only the border of the square. For radius 2, the step (-2, 1) stays, while (1, 1)
    // belongs to ring 1. Diagonal steps thus count as one.
    if (std::abs(step.x) == radius || std::abs(step.y) == radius) ring.push_back(center + step);
  });
  return ring;
}

bool CustomerTeleportService::CanTeleportHere(Vector2Int cell) const {
  // Null where the map has no cell, so this is tested before `ground` is read.
  const shop::GridCell* ground = _mapGeometricService.CellAt(cell);
  return ground && _pathfinderService.map().IsWalkableAt(cell) &&
         std::ranges::find(_busyGrid, cell) == _busyGrid.end() && !_pathfinderService.HasAgent(cell) &&
         (!isOnlyShopInternalTeleport || ground->isShopInternal);
}

}  // namespace pathfinder
