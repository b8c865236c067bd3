#pragma once

#include <vector>

#include "game/shop/MapPointers.h"
#include "libs/base/Ref.h"

namespace core {
class IIoC;
}
namespace data {
struct SurfaceKitTemplate;
}

namespace shop {

class IMapGeometricService;
class IMapItemManager;
class IMapVisualService;
class IShopBuilderManager;
class IShopBuilderScreenView;
class IShopSurfaceKitsModel;

// Draws the shop of one container: the player's own, or one that he visits.
class ShopDrawing {
 public:
  ShopDrawing(IIoC& ioc, Ref<IShopBuilderScreenView> view);

  // Draws all but the furniture. False while there is no map.
  bool InitShop();
  // Redraws walls and door after any change. A kit on trial is shown in place of the shop's own.
  void DrawBuilding(const SurfaceKitTemplate* onTrial = nullptr);
  // Call it when a sector has joined the shop.
  void AddRegion(int32_t index);
  void InitMapItems(const std::vector<MapItemWrapperPtr>& items);

 private:
  void LayFloor();

  Ref<IShopBuilderScreenView> _shopView;
  Ref<IShopBuilderManager> _layout;
  Ref<IMapItemManager> _items;
  Ref<IMapVisualService> _visuals;
  Ref<IMapGeometricService> _geometry;
  Ref<IShopSurfaceKitsModel> _surfaces;
};

}  // namespace shop
