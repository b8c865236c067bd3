#pragma once

#include <map>

#include "game/shop/building/BuildingRecords.h"

namespace shop {

class MapItemOnGrid;

// Describes the floor, walls and corners that the scene has to show.
class IMapVisualService {
 public:
  virtual ~IMapVisualService() = default;

  virtual const std::map<int32_t, std::vector<SurfaceItemOnGrid>>& tilingFloor() const = 0;
  virtual const std::vector<WallPtr>& walls() const = 0;
  virtual const std::vector<VisualCorner>& corners() const = 0;

  // ---- called when the building changes
  virtual void Init() = 0;
  // Replaces the floor. The new one covers the cells that aren't 0.
  virtual void AddAllFloor(const Grid<int32_t>& internalArea) = 0;
  virtual void AddWall(const MapItemOnGrid& wall, const std::string& customSection) = 0;
  virtual void AddWallCorner(const MapItemOnGrid& corner) = 0;  // replaces one at the same position
  // Does nothing if there is no such wall.
  virtual void DestructWall(Vector2 position, int32_t rotation) = 0;
  virtual void DestructCorner(Vector2 position) = 0;
  MapPosition GetWallTileNearestPosition(Vector2 centerCell) const { return {centerCell}; }

  // ---- for moving a wall section from wall to wall
  // Returns the wall next to the one at `anchorPosition`, in direction 1 or -1. Skips the wall at
  // `lastPosition` unless `canReturn` is true. If no neighbour is found, returns any wall without a door, or
  // null. If `anchorPosition` is (0, 0), returns the first of all walls.
  virtual WallPtr GetNextWallSection(int32_t rotation, Vector2 lastPosition, Vector2 anchorPosition,
                                     int32_t direction, bool canReturn) const = 0;
};

}  // namespace shop
