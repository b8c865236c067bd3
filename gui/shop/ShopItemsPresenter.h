#pragma once

#include <optional>

#include "engine/Math.h"
#include "game/data/ResourceType.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Event.h"

namespace player {
class IResourceLimitService;
class IResourceService;
}  // namespace player
namespace shop {
class IMapItemManager;
class IMapItemsInteractiveService;
class IShopBuilderScreenView;
class VisualMapItem;
}  // namespace shop

namespace shop_gui {

// Keeps the furniture of the player's shop in step with the registry, and the bins with what he has.
class ShopItemsPresenter : public Tracked {
 public:
  using Piece = Ref<VisualMapItem>;
  ShopItemsPresenter(Ref<IMapItemManager> items, player::IResourceService& resources,
                     player::IResourceLimitService& limits, Ref<IShopBuilderScreenView> view,
                     Ref<IMapItemsInteractiveService> interactiveService);
  virtual ~ShopItemsPresenter() = default;

  // It was made or moved; it has its next level; it is about to leave the scene.
  Event<const Piece&> onMapItemFixed, onMapItemUpgraded, onMapItemDeleted;
  // What the player asks for at a piece.
  Event<const Piece&> onMoveShopItem, onMapItemOpenContainer;
  Event<> onOpenInventory;
  Event<bool /*isHide*/> onChangeBuildView;

  // What stands on the grid now.
  void ShowAll();
  // In the world; none for a piece that isn't there.
  std::optional<Vector3> TryGetGlobalPositionElement(const std::string& id) const;
  // The last call: the player lets go of what he holds.
  void Dispose();

 protected:
  virtual void OnInitItem(const Piece&) {}

 private:
  void InitMapItems(const std::vector<MapItemWrapperPtr>& items);
  void OnAddMapItem(const MapItemWrapperPtr& item);
  void OnMoveMapItem(const MapItemWrapperPtr& item);
  void OnDeleteMapItem(const MapItemWrapperPtr& item);
  void OnUpdateMapItem(const MapItemWrapperPtr& item, bool isInstantUpdate);
  void OnUpgradeMapItemComplete(const MapItemWrapperPtr& item);
  void ClickShopItem(const Piece& piece);
  void CheckResource(ResourceType type);
  void OnResourceChanged(ResourceType type, int64_t) { CheckResource(type); }

  Ref<IMapItemManager> _items;
  player::IResourceService& _resources;
  player::IResourceLimitService& _limits;
  Ref<IShopBuilderScreenView> _shopView;
  Ref<IMapItemsInteractiveService> _interactiveService;
};

}  // namespace shop_gui
