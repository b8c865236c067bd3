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

// Draws the shop, or the outpost, whose services are in `ioc`.
class ShopDrawing {
 public:
  ShopDrawing(IIoC& ioc, Ref<IShopBuilderScreenView> view);

  // Draws everything except the furniture. Returns false if no map is loaded.
  bool InitShop();
  // Redraws the building. A surface kit that the player tries out is shown instead of the shop's own.
  void DrawBuilding(const SurfaceKitTemplate* onTrial = nullptr);
  // Call it when a sector has become part of the shop.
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
