#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/shop/MapPointers.h"
#include "libs/base/Ref.h"

namespace core {
class IIoC;
}

namespace shop {

class IMapGeometricService;
class IMapItemManager;
class IMapVisualService;
class IShopBuilderManager;
class IShopBuilderScreenView;
class IShopSurfaceKitsModel;

// Puts the shop of one container on a screen: the player's own, or one that he visits. Its owner says when.
class ShopDrawing {
 public:
  ShopDrawing(IIoC& ioc, Ref<IShopBuilderScreenView> view);

  // All but the furniture. False while there is no map.
  bool InitShop();
  void BuildShopFromLogic(const std::string& forcedWallTemplate = "");
  // The door of the map; an outpost gives a function that puts up its own.
  void CreateEntrance();
  std::function<void()> createEntrance;
  // A sector has joined the shop.
  void AddRegion(int32_t index);
  void InitMapItems(const std::vector<MapItemWrapperPtr>& items);

 private:
  void LayFloor();
  void AddWallsAndCorners(const std::string& forcedWallTemplate);

  Ref<IShopBuilderScreenView> _shopView;
  Ref<IShopBuilderManager> _layout;
  Ref<IMapItemManager> _items;
  Ref<IMapVisualService> _visuals;
  Ref<IMapGeometricService> _geometry;
  Ref<IShopSurfaceKitsModel> _surfaces;
};

}  // namespace shop
