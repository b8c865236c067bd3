/*
 * Declares the service that owns the shop's grid of cells and answers where furniture, walls and
 * wall items may go. Callers set up the grid with InitMapGrid, change it with AddBusyCells and
 * RemoveBusyByItemId, and ask for places with the const queries. The private rules read the cells,
 * while _occupants finds an item's objects by id without a search through the grid.
 */
#pragma once

#include <unordered_map>

#include "core/container/LazyInjection.h"
#include "game/shop/grid/IMapGeometricService.h"

namespace shop {

class IMapVisualService;

class MapGeometricService : public IMapGeometricService {
 public:
  explicit MapGeometricService(LazyInjection<IMapVisualService> visuals)
      : _mapVisualService(std::move(visuals)) {}

  const Areas& shop_internal_area() const override { return _shopAreas; }
  const Areas& internal_area() const override { return _internalAreas; }
  const Areas& external_area() const override { return _externalAreas; }
  // An empty optional is a place without ground, which is different from a cell that holds no
  // items.
  const Grid<std::optional<GridCell>>& BusyGridCells() const override { return _busyGrid; }
  float GetHeight(Vector2Int cell) const override;
  Vector3 GridStartPosition() const override { return {0.25f, 0, 0.25f}; }

  void InitMapGrid(int32_t size_x, int32_t size_y, Areas shopAreas, Areas internalAreas,
                   Areas externalAreas) override;
  void GenerateWallsAndCorners() override;
  void AddShopInternalArea(const AreaWrapper& area) override;
  void UpdateFloorInternal() override;
  void AddWallsOnGrid(const AreaWrapper& area) override;
  void AddCornerOnGrid(const AreaWrapper& area) override;
  void DestructionWalls() override;
  void DestructionCorners() override;

  std::optional<Footprint> GetPositionOnGrid(const MapItemOnGrid& item) const override;
  bool AddBusyCells(const MapItemOnGridPtr& item) override;
  void RemoveBusyByItemId(const std::string& id) override;
  Vector2Int GetCentralPoint(const MapItemOnGrid& item) const override;

  MapPosition GetFreeZone(const ShopItemData& itemData, Vector2 startPoint) const override;
  std::optional<MapPosition> GetWallItemNearestPosition(Vector2 centerCell,
                                                        const WallItemTemplate& template_) override;
  // Moves `item` along the walls while it searches, and leaves it moved even when it returns
  // nothing.
  std::optional<MapPosition> GetWallItemNextPosition(int32_t step, MapItemOnGrid& item) const override;

 protected:
  // The service reaches the visuals only through this method, so an override replaces them
  // everywhere.
  virtual IMapVisualService& mapVisualService() const;

 private:
  void Mark(const AreaWrapper& area, bool GridCell::* flag);
  // Takes the item out of its cells but leaves its entry in _occupants, which the caller has to
  // handle.
  void Free(MapItemOnGrid& item);
  void LayWall(Vector2 corner, int32_t rotation, float length);
  void OrientCorner(MapItemOnGrid& corner) const;
  bool GetNextWall(int32_t tileStep, MapItemOnGrid& item) const;

  // ---- the rules of placement
  bool MayCover(const MapItemOnGrid& item, Vector2Int cell) const;
  // Narrower than the grid, which also has a row and a column on each side of the tiles.
  bool IsTile(Vector2Int cell) const {
    return cell.x > 0 && cell.y > 0 && cell.x < _size_x && cell.y < _size_y;
  }
  bool IsInside(Vector2Int cell) const;
  const MapItemList& ItemsAt(Vector2Int cell) const;
  bool Holds(Vector2Int cell, MapItemType type) const;
  bool IsFreeFor(const MapItemOnGrid& item, Vector2Int cell) const;
  bool IsOnBorder(Vector2Int cell) const;
  bool MayBeCorner(Vector2Int cell) const;
  bool HasRoomBeside(const MapItemOnGrid& window, Vector2Int cell) const;
  // Whether an object on these cells would block the way from the door to the counter.
  bool CutsOffCounter(const Footprint& covered) const;

  LazyInjection<IMapVisualService> _mapVisualService;
  // A 10 by 8 map has 11 and 9 here. Before InitMapGrid both are 0, so no cell counts as a tile.
  int32_t _size_x = 0, _size_y = 0;  // tiles have 0 < x < _size_x and 0 < y < _size_y
  Grid<std::optional<GridCell>> _busyGrid;
  std::unordered_map<std::string, MapItemList> _occupants;  // everything on the grid, by its id
  Areas _shopAreas, _internalAreas, _externalAreas;
};

}  // namespace shop
