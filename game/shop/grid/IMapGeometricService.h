#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "libs/base/Event.h"

namespace shop {

struct ShopItemData;

// The rectangle of cells that an object covers, including `min` and `max`.
struct Footprint {
  Vector2Int min, max;
  bool operator==(const Footprint&) const = default;
};

// The grid of a shop's map. It knows which cells lie inside the shop, what stands on each cell, and what may
// stand where. It also places the walls around the opened sectors.
class IMapGeometricService {
 public:
  using Areas = std::vector<AreaWrapper>;
  virtual ~IMapGeometricService() = default;

  Event<> onChangeGrid;  // cells were occupied or freed

  virtual const Areas& shop_internal_area() const = 0;  // the opened sectors
  // The ground for the shop, and the ground outside.
  virtual const Areas& internal_area() const = 0;
  virtual const Areas& external_area() const = 0;
  virtual const Grid<std::optional<GridCell>>& BusyGridCells() const = 0;
  // Null if the grid has no such cell.
  const GridCell* CellAt(Vector2Int cell) const {
    const Grid<std::optional<GridCell>>& cells = BusyGridCells();
    return cells.Contains(cell) && cells[cell] ? &*cells[cell] : nullptr;
  }
  // The total height of the objects on this cell, in the world's units.
  virtual float GetHeight(Vector2Int cell) const = 0;
  // The point in the world from which PathfinderHelpers measures the positions of cells.
  virtual Vector3 GridStartPosition() const = 0;

  // ---- the floor, walls and corners
  // Makes a new, empty grid and lays the floor.
  virtual void InitMapGrid(int32_t size_x, int32_t size_y, Areas shopAreas, Areas internalAreas,
                           Areas externalAreas) = 0;
  virtual void GenerateWallsAndCorners() = 0;
  // When a sector opens, ShopBuilderManager calls the next six functions in this order.
  virtual void AddShopInternalArea(const AreaWrapper& area) = 0;
  virtual void UpdateFloorInternal() = 0;
  virtual void AddWallsOnGrid(const AreaWrapper& area) = 0;
  virtual void AddCornerOnGrid(const AreaWrapper& area) = 0;
  virtual void DestructionWalls() = 0;
  virtual void DestructionCorners() = 0;

  // ---- things on the grid
  // Returns the cells that the item would cover, or nothing if it may not stand there. An item never blocks
  // itself.
  virtual std::optional<Footprint> GetPositionOnGrid(const MapItemOnGrid& item) const = 0;
  bool CanAddBusyCells(const MapItemOnGrid& item) const { return GetPositionOnGrid(item).has_value(); }
  // Occupies the cells that the item covers. If it may not stand there, changes nothing and returns false.
  virtual bool AddBusyCells(const MapItemOnGridPtr& item) = 0;
  virtual void RemoveBusyByItemId(const std::string& id) = 0;
  // The middle of the cells that the item covers, or its anchor if it may not stand there.
  virtual Vector2Int GetCentralPoint(const MapItemOnGrid& item) const = 0;

  // ---- finding free places
  // Returns a free tile for new furniture: the one that a script has set, or else the one nearest to
  // `startPoint` (x and z in the world). If possible, keeps the way from the door to the counter free. If no
  // tile is free, returns the tile at `startPoint`.
  virtual MapPosition GetFreeZone(const ShopItemData& itemData, Vector2 startPoint) const = 0;
  virtual std::optional<MapPosition> GetWallItemNearestPosition(Vector2 centerCell,
                                                                const WallItemTemplate& template_) = 0;
  // Moves the item along the walls, `step` tiles at a time, until it fits. Returns nothing after 20 moves. If
  // `step` is 0, the item stays where it is if it fits there, or else moves one tile at a time.
  virtual std::optional<MapPosition> GetWallItemNextPosition(int32_t step, MapItemOnGrid& item) const = 0;
};

}  // namespace shop
