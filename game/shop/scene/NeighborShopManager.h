#pragma once

#include "core/container/LazyInjection.h"
#include "game/shop/scene/INeighborShopManager.h"
#include "game/shop/scene/ShopDrawing.h"

namespace data {
class IMapItemLibrary;
}

namespace shop {

class IScreenViewContainer;
class IWallItemsManager;

class NeighborShopManager final : public INeighborShopManager, public Tracked {
 public:
  // IWallItemsManager must exist before the map is loaded, because it adds the door and the wall sections.
  NeighborShopManager(IIoC& ioc, IShopBuilderManager& layout, IMapItemManager& items, IWallItemsManager&,
                      IScreenViewContainer& screens);
  void Dispose() override { EndLife(); }  // removes its listeners

 private:
  void InitShop();
  void InitMapItems(const std::vector<MapItemWrapperPtr>& items) { _drawing.InitMapItems(items); }
  void FilledShopItemsStorage();
  void ChangeCameraTransform();

  IShopBuilderManager& _layout;
  IMapItemManager& _items;
  Ref<IShopBuilderScreenView> _shopView;
  ShopDrawing _drawing;
  LazyInjection<IMapItemLibrary> _library;
};

}  // namespace shop
