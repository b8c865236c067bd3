#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "libs/base/Event.h"

namespace shop {

struct ShopItemData;

// The lowest and the highest cell that an object covers.
struct Footprint {
  Vector2Int min, max;
  bool operator==(const Footprint&) const = default;
};

// The logical grid of a shop: which cells lie inside, what stands on each, and what may stand where. It has a
// border of one cell around the map's tiles, and lays the walls along the opened sectors.
class IMapGeometricService {
 public:
  using Areas = std::vector<AreaWrapper>;
  virtual ~IMapGeometricService() = default;

  Event<> onChangeGrid;  // cells were occupied or freed

  virtual const Areas& shop_internal_area() const = 0;  // the opened sectors
  // The other areas that the map names. Both functions are unused.
  virtual const Areas& internal_area() const = 0;
  virtual const Areas& external_area() const = 0;
  virtual const Grid<std::optional<GridCell>>& BusyGridCells() const = 0;
  // Null if the grid has no such cell.
  const GridCell* CellAt(Vector2Int cell) const {
    const Grid<std::optional<GridCell>>& cells = BusyGridCells();
    return cells.Contains(cell) && cells[cell] ? &*cells[cell] : nullptr;
  }
  // The height of what stands on this cell, in the world's units.
  virtual float GetHeight(Vector2Int cell) const = 0;
  // Where walkers' cell (0, 0) lies in the world.
  virtual Vector3 GridStartPosition() const = 0;

  // ---- the building
  // Makes a new, empty grid with its floor.
  virtual void InitMapGrid(int32_t size_x, int32_t size_y, Areas shopAreas, Areas internalAreas,
                           Areas externalAreas) = 0;
  virtual void GenerateWallsAndCorners() = 0;
  // When a sector opens, these six are called, in this order.
  virtual void AddShopInternalArea(const AreaWrapper& area) = 0;
  virtual void UpdateFloorInternal() = 0;
  virtual void AddWallsOnGrid(const AreaWrapper& area) = 0;
  virtual void AddCornerOnGrid(const AreaWrapper& area) = 0;
  virtual void DestructionWalls() = 0;
  virtual void DestructionCorners() = 0;

  // ---- things on the grid
  // Returns the cells that the item would cover. Empty if it may not stand there. An item never blocks
  // itself.
  virtual std::optional<Footprint> GetPositionOnGrid(const MapItemOnGrid& item) const = 0;
  bool CanAddBusyCells(const MapItemOnGrid& item) const { return GetPositionOnGrid(item).has_value(); }
  // Returns false, and changes nothing, if the item may not stand there.
  virtual bool AddBusyCells(const MapItemOnGridPtr& item) = 0;
  virtual void RemoveBusyByItemId(const std::string& id) = 0;
  // The middle of the item's footprint, or its anchor if it has no footprint.
  virtual Vector2Int GetCentralPoint(const MapItemOnGrid& item) const = 0;

  // ---- finding free places
  // Returns a free tile for a new piece: the one that the scenario names, or else the one nearest to
  // `startPoint`, a visual position. Tiles where the piece would block the way to the counter come last. If
  // the shop is full, returns the tile of `startPoint`.
  virtual MapPosition GetFreeZone(const ShopItemData& itemData, Vector2 startPoint) const = 0;
  virtual std::optional<MapPosition> GetWallItemNearestPosition(Vector2 centerCell,
                                                                const WallItemTemplate& template_) = 0;
  // Moves the item along the walls until it fits, at most 20 times. If `step` is 0, it may stay.
  virtual std::optional<MapPosition> GetWallItemNextPosition(int32_t step, MapItemOnGrid& item) const = 0;
};

}  // namespace shop
