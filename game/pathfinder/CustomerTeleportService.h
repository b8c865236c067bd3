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

// Moves people who stand in furniture or in each other to the nearest free cell. Each user of this class
// creates its own object.
class CustomerTeleportService {
 public:
  CustomerTeleportService(const IPathfinderService& pathfinder, const shop::IMapGeometricService& geometry,
                          bool isOnlyShopInternalTeleport = false)
      : isOnlyShopInternalTeleport(isOnlyShopInternalTeleport),
        _pathfinderService(pathfinder),
        _mapGeometricService(geometry) {}

  bool isOnlyShopInternalTeleport;

  // Moves agents on blocked cells to the nearest free cell, and the others to the middle of their cell.
  void TeleportToClosestFreeSpace(std::span<const Ref<IPathAgent>> agents);
  void TeleportToClosestFreeSpace(Transform& view);
  // Moves the agent to the nearest free cell, or to the middle of his own cell if HasPath is true for it.
  void TeleportToClosestFreeSpace(IPathAgent& agent);

  Vector2Int CalculateNearestFreeGrid(Vector2Int cell, bool exceptCurrent = false);
  Vector2Int CalculateNearestFreeSpace(Vector2Int cell);
  // Returns a random one of the free cells nearest to `cell`, or `cell` itself if there is none.
  Vector2Int CalculateFreeSpace(Vector2Int cell);
  static std::vector<Vector2Int> GetRadiusPoints(Vector2Int center, int32_t radius);
  bool CanTeleportHere(Vector2Int cell) const;

 private:
  Vector2Int CellOf(const Vector3& position) const;
  Vector3 NearestFreePlace(Vector2Int cell);

  const IPathfinderService& _pathfinderService;
  const shop::IMapGeometricService& _mapGeometricService;
  std::vector<Vector2Int> _busyGrid;  // cells to which somebody was just moved
};

}  // namespace pathfinder
