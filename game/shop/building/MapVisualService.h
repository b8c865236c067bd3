/*
 * Implements IMapVisualService by storing the records in containers and handing them out by const
 * reference. The two models are reached through virtual accessors, so a derived class can supply
 * others, which the floor and wall methods then use.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "game/shop/building/IMapVisualService.h"

namespace shop {

class IShopSurfaceKitsModel;
class IWallItemsManager;

class MapVisualService : public IMapVisualService {
 public:
  MapVisualService(LazyInjection<IShopSurfaceKitsModel> surfaces, LazyInjection<IWallItemsManager> wallItems)
      : _shopSurfaceModel(std::move(surfaces)), _wallItemsModel(std::move(wallItems)) {}

  const std::map<int32_t, std::vector<SurfaceItemOnGrid>>& tilingFloor() const override {
    return _tilingFloor;
  }
  // This refers to the live list. AddWall and DestructWall change it and invalidate iterators, so
  // don't call them while looping over it.
  const std::vector<WallPtr>& walls() const override { return _walls; }
  const std::vector<VisualCorner>& corners() const override { return _corners; }

  void Init() override;
  void AddAllFloor(const Grid<int32_t>& internalArea) override;
  void AddWall(const MapItemOnGrid& wall, const std::string& customSection) override;
  void AddWallCorner(const MapItemOnGrid& corner) override;
  void DestructWall(Vector2 position, int32_t rotation) override;
  void DestructCorner(Vector2 position) override;

  WallPtr GetNextWallSection(int32_t rotation, Vector2 lastPosition, Vector2 anchorPosition,
                             int32_t direction, bool canReturn) const override;

 protected:
  virtual IShopSurfaceKitsModel& shopSurfaceModel() const;
  virtual IWallItemsManager& wallItemsModel() const;

 private:
  LazyInjection<IShopSurfaceKitsModel> _shopSurfaceModel;
  LazyInjection<IWallItemsManager> _wallItemsModel;

  // Holds at most the entry 0, which AddAllFloor fills.
  std::map<int32_t, std::vector<SurfaceItemOnGrid>> _tilingFloor;
  // In the order of the AddWall calls; GetNextWallSection returns the front one for the anchor (0,
  // 0).
  std::vector<WallPtr> _walls;
  // No two share a grid position, since AddWallCorner reuses the old entry.
  std::vector<VisualCorner> _corners;
};

}  // namespace shop
