#pragma once

#include "core/container/LazyInjection.h"
#include "game/shop/items/IShopItemsManager.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace data {
class IMapItemLibrary;
}
namespace economy {
class PendingPurchases;
}
namespace guild {
class IGuildHelpManager;
}
namespace player {
class IPlayerManager;
class IRequirementService;
}  // namespace player

namespace shop {

class IMapItemManager;
class IShopBuilderManager;
class MapItemStorage;

class ShopItemsManager : public IShopItemsManager, public Tracked {
 public:
  ShopItemsManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server, IMapItemManager& items,
                   player::IRequirementService& requirements, ISchedulerService& scheduler,
                   MapItemStorage& storage);

  std::vector<ShopItemData> GetDictShopItems() override;
  std::vector<ShopItemType> TabTypes() const override;
  bool CanBuyShopItem(const MapItemWrapper& wrapper) const override;

  MapItemWrapperPtr GenerateNewMapItem(const MapItemTemplate& template_, Vector2 anchor,
                                       int32_t rotation) override;
  MapItemWrapperPtr GenerateNewMapItem(const MapItemTemplate& template_, Vector2 anchor, int32_t rotation,
                                       std::string mapItemId, int32_t level, std::string salt) override;
  bool AddShopItem(MapItemWrapperPtr wrapper) override;
  void MoveShopItem(std::string id, int32_t anchor_id, int32_t rotation) override;
  bool RemoveShopItem(std::string id) override;

  void UpgradeShopItem(std::string id, bool isHardUpgrade) override;
  void UpgradeMapItemSkip(std::string id, const PriceContainer& price) override;
  bool CompleteUpgradeShopItem(std::string id) override;
  void UpdateShopItemAfterComplete(std::string id) override;

  void AddNewMapItem(const MapItem& record) override;
  void UpdateShopItemUpgradeTime(const RKUpdateShopItemUpgradeTime& command) override;

 protected:
  // OutpostShopItemsManager overrides all virtual functions below.
  virtual IShopBuilderManager& shopBuilderManager() const;
  virtual void ChangePrestigeOnFill(int32_t delta) { ChangePrestige(delta); }
  virtual void ChangePrestige(int32_t delta);
  virtual void ChangeStaticCustomerLimitModifier(int32_t delta);
  // Whether the catalogue may list this furniture.
  virtual bool CheckItem(const MapItemTemplate&) const { return true; }
  virtual void OnNewMapItem(const MapItem&) {}
  virtual void OnMoveShopItem(const MapItem&) {}
  virtual void OnRemoveShopItem(const std::string&) {}

 private:
  void FilledShopItemsStorage();
  // Null if the game's data has no template or level for the record.
  MapItemWrapperPtr Wrap(const MapItemPtr& record) const;
  // Throws a KeyNotFoundError if no furniture has this id.
  MapItemOnGridPtr Furniture(const std::string& id) const;
  ShopItemData Describe(const MapItemTemplate& template_) const;
  // Adds the piece's prestige and customers to those of the shop. With `sign` -1, subtracts them.
  void CountIn(const MapItemWrapper& wrapper, int32_t sign);
  void SendRemoval(const std::string& id);

  // Starts the timer of the first piece that is being upgraded. There is normally only one.
  void CheckMapItemUpgradeTimer();
  void RunUpgradeTimer(const MapItemWrapperPtr& wrapper);
  void DeleteHelpRequest(const std::string& id);

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  IMapItemManager& _mapItemManager;
  player::IRequirementService& _requirementService;
  ISchedulerService& _scheduler;
  MapItemStorage& _storage;
  LazyInjection<IMapItemLibrary> _library;
  LazyInjection<IShopBuilderManager> _shopBuilderManager;
  LazyInjection<IServerTimeModel> _serverTime;
  LazyInjection<guild::IGuildHelpManager> _guildHelp;
  LazyInjection<player::IPlayerManager> _playerManager;
  LazyInjection<economy::PendingPurchases> _purchases;
  int32_t _prestige = 0, _customers = 0;  // the player's prestige and customers that come from furniture
};

}  // namespace shop
