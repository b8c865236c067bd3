#pragma once

#include "core/container/LazyInjection.h"
#include "game/shop/building/IMapVisualService.h"

namespace data {
class ISettingsDict;
}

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
  const std::vector<WallPtr>& walls() const override { return _walls; }
  const std::vector<VisualCorner>& corners() const override { return _corners; }
  const std::vector<MapPosition>& wallsToDistract() const override { return _wallsToDistract; }
  const std::vector<MapPosition>& cornersToDistract() const override { return _cornersToDistract; }
  const FrameSkin* currentFrameSkinParam() const override;
  const FrameSkin* GetFrameParamByName(const std::string& name) const override;

  void Init() override;
  void AddAllFloor(const Grid<int32_t>& internalArea) override;
  void AddWall(const MapItemOnGrid& wall, const std::string& customSection) override;
  void AddWallCorner(const MapItemOnGrid& corner) override;
  void UpdateCorner(const MapItemOnGrid& corner) override;
  void DestructWall(Vector2 position, int32_t rotation) override;
  void DestructCorner(Vector2 position, int32_t rotation) override;

  WallPtr GetNextWallSection(int32_t rotation, Vector2 lastPosition, Vector2 anchorPosition,
                             int32_t direction, bool canReturn) const override;
  bool SetWindowsKit(const std::string& id, const std::string& template_) override;

 protected:
  virtual IShopSurfaceKitsModel& shopSurfaceModel() const;
  virtual IWallItemsManager& wallItemsModel() const;

 private:
  VisualCorner* CornerAt(Vector2 position);

  LazyInjection<IShopSurfaceKitsModel> _shopSurfaceModel;
  LazyInjection<IWallItemsManager> _wallItemsModel;
  LazyInjection<ISettingsDict> _settings;

  std::map<int32_t, std::vector<SurfaceItemOnGrid>> _tilingFloor;
  std::vector<WallPtr> _walls;
  std::vector<VisualCorner> _corners;
  std::vector<MapPosition> _wallsToDistract, _cornersToDistract;
};

}  // namespace shop
