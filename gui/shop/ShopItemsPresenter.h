#pragma once

#include "game/data/ResourceType.h"
#include "game/shop/scene/ShopDrawing.h"

namespace player {
class IResourceLimitService;
class IResourceService;
}  // namespace player

namespace shop_gui {

// Keeps the furniture of the player's shop in step with the registry, and the bins with what he has.
class ShopItemsPresenter : public Tracked {
 public:
  ShopItemsPresenter(IIoC& ioc, IMapItemManager& items, player::IResourceService& resources,
                     player::IResourceLimitService& limits, Ref<IShopBuilderScreenView> view);

  // What stands on the grid now.
  void ShowAll();

 private:
  void InitMapItems(const std::vector<MapItemWrapperPtr>& items);
  void ShowItem(const MapItemWrapperPtr& item);
  void OnUpgradeChanged(const MapItemWrapperPtr& item, bool) { ShowItem(item); }
  void HideItem(const MapItemWrapperPtr& item);
  void CheckResource(ResourceType type);
  void OnResourceChanged(ResourceType type, int64_t) { CheckResource(type); }

  IMapItemManager& _items;
  player::IResourceService& _resources;
  player::IResourceLimitService& _limits;
  Ref<IShopBuilderScreenView> _shopView;
  ShopDrawing _drawing;
};

}  // namespace shop_gui
