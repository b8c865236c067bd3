#pragma once

#include "core/container/IDisposable.h"
#include "game/outposts/OutpostInterfaces.h"
#include "game/shop/items/ShopItemsManager.h"

namespace outposts {

class IOutpostsManager;
struct OutpostState;

// Sells decor and carpets for the outpost that the player is visiting. Writes all changes of the furniture
// into OutpostState. After each change, checks whether visitors can reach the shop counter.
class OutpostShopItemsManager final : public shop::ShopItemsManager, public IDisposable {
 public:
  static constexpr std::string_view OutpostMapType = "outpost";

  OutpostShopItemsManager(IOutpostMapItemManager& items, IOutpostBuildingManager& layout,
                          IOutpostPathfinderService& pathfinder, IOutpostShopItemsInfoProvider& activeAreas);

  std::vector<ShopItemType> TabTypes() const override { return {ShopItemType::decor, ShopItemType::carpet}; }
  void Dispose() override;

 private:
  IOutpostBuildingManager& shopBuilderManager() const override { return _layout; }
  bool CheckItem(const MapItemTemplate& template_) const override;
  void ChangePrestige(int32_t delta) override;
  void ChangePrestigeOnFill(int32_t) override {}
  void ChangeStaticCustomerLimitModifier(int32_t) override {}

  void OnNewMapItem(const MapItem& record) override;
  void OnMoveShopItem(const MapItem& record) override;
  void OnRemoveShopItem(const std::string& id) override;

  OutpostState& outpost() const;
  void Keep(const MapItem& record);
  void OnChangeShopItems();
  bool CanReachCounter() const;

  IOutpostsManager& _outposts;
  IOutpostMapItemManager& _items;
  IOutpostBuildingManager& _layout;
  IOutpostPathfinderService& _pathfinder;
  IOutpostShopItemsInfoProvider& _activeAreas;
};

}  // namespace outposts
