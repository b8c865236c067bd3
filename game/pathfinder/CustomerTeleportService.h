#pragma once

#include <span>
#include <vector>

#include "engine/Vector2Int.h"
#include "libs/base/Ref.h"

namespace engine {
class Transform;
}
namespace shop {
class IMapGeometricService;
}

namespace pathfinder {

class IPathAgent;
class IPathfinderService;

// Moves people who stand in furniture, or in the same place as somebody else, to the nearest free cell. There
// is no shared CustomerTeleportService: each class that needs one creates its own.
class CustomerTeleportService {
 public:
  CustomerTeleportService(const IPathfinderService& pathfinder, const shop::IMapGeometricService& geometry,
                          bool isOnlyShopInternalTeleport = false)
      : isOnlyShopInternalTeleport(isOnlyShopInternalTeleport),
        _pathfinderService(pathfinder),
        _mapGeometricService(geometry) {}

  bool isOnlyShopInternalTeleport;

  // An agent on a cell that isn't walkable moves to the nearest free cell. Any other agent moves to the
  // middle of the cell on which he stands.
  void TeleportToClosestFreeSpace(std::span<const Ref<IPathAgent>> agents);
  void TeleportToClosestFreeSpace(Transform& view);
  // Moves the agent to the nearest free cell. If IPathfinderService::HasPath is true for the cell on which he
  // stands, moves him only to the middle of that cell.
  void TeleportToClosestFreeSpace(IPathAgent& agent);

  Vector2Int CalculateNearestFreeGrid(Vector2Int cell, bool exceptCurrent = false);
  Vector2Int CalculateNearestFreeSpace(Vector2Int cell);
  // Returns a random one of the free cells nearest to `cell`, or `cell` itself if no other cell is free.
  Vector2Int CalculateFreeSpace(Vector2Int cell);
  static std::vector<Vector2Int> GetRadiusPoints(Vector2Int center, int32_t radius);
  bool CanTeleportHere(Vector2Int cell) const;

 private:
  Vector2Int CellOf(const Vector3& position) const;
  Vector3 NearestFreePlace(Vector2Int cell);

  const IPathfinderService& _pathfinderService;
  const shop::IMapGeometricService& _mapGeometricService;
  std::vector<Vector2Int> _busyGrid;  // cells to which somebody was just moved; nobody else is moved there
};

}  // namespace pathfinder
