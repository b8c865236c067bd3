#pragma once

#include <map>

#include "game/shop/building/BuildingRecords.h"

namespace shop {

class MapItemOnGrid;

// The floor, the walls and the corners as the scene has to show them. The grid reports its changes here.
class IMapVisualService {
 public:
  virtual ~IMapVisualService() = default;

  virtual const std::map<int32_t, std::vector<SurfaceItemOnGrid>>& tilingFloor() const = 0;
  virtual const std::vector<WallPtr>& walls() const = 0;
  virtual const std::vector<VisualCorner>& corners() const = 0;

  // ---- for the grid
  virtual void Init() = 0;
  // Cells that aren't 0 get a floor.
  virtual void AddAllFloor(const Grid<int32_t>& internalArea) = 0;
  virtual void AddWall(const MapItemOnGrid& wall, const std::string& customSection) = 0;
  virtual void AddWallCorner(const MapItemOnGrid& corner) = 0;  // or updates it
  // Does nothing where there is no wall.
  virtual void DestructWall(Vector2 position, int32_t rotation) = 0;
  virtual void DestructCorner(Vector2 position) = 0;
  MapPosition GetWallTileNearestPosition(Vector2 centerCell) const { return {centerCell}; }

  // ---- for choosing surfaces
  // Returns the wall next to the one at `anchorPosition`, in direction 1 or -1. For (0, 0), returns the first
  // wall. The wall at `lastPosition` is only returned if `canReturn` is true. If no wall is found, returns
  // any wall without a door, or null.
  virtual WallPtr GetNextWallSection(int32_t rotation, Vector2 lastPosition, Vector2 anchorPosition,
                                     int32_t direction, bool canReturn) const = 0;
};

}  // namespace shop
