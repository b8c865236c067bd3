/*
 * Declares the class that lists, places, moves, buys and removes wall items and looks up their
 * templates, behind the IWallItemsManager interface. It is a command subscriber too. The shop
 * layout and the map items come in through the constructor as lazy injections, while the library
 * and the server time are lazy members of their own. Depending on the call, an item is addressed
 * by a string id or by a position.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/shop/walls/IWallItemsManager.h"

namespace commands {
class IRKCommandServer;
class IServerTimeModel;
}  // namespace commands
namespace data {
class IWallItemLibrary;
}

namespace shop {

class IMapItemManager;
class IShopBuilderManager;

class WallItemsManager : public IWallItemsManager, public BaseRKCommandSubscriber {
 public:
  WallItemsManager(IRKCommandServer& server, LazyInjection<IShopBuilderManager> layout,
                   LazyInjection<IMapItemManager> items)
      : _server(server), _shopBuilderModel(std::move(layout)), _mapItemManager(std::move(items)) {}
  void OnCreated(IIoC& ioc) override;

  std::vector<WallItemData> GetAllWallItems() const override;
  const WallItemTemplate* GetWallItemTemplate(const std::string& kitName) const override;

  void AddWallItemOnKit(const std::string& kitName, Vector2 anchor, int32_t rotation) override;
  void BuyWallItem(const std::string& templateName, Vector2 anchor, int32_t rotation) override;
  void AddWallItem(std::string id, Vector2 anchor, int32_t rotation) override;
  void MoveWallItem(std::string id, Vector2 anchor, int32_t rotation) override;
  void RemoveWallItem(std::string id) override;
  void SoftRemoveWallItem(Vector2 position) override;
  WallItemWrapperPtr GenerateNewWallItem(std::string id, const WallItemTemplate& template_, Vector2 anchor,
                                         int32_t rotation) override;

 protected:
  // Virtual, so a subclass can hand out another model.
  virtual IShopBuilderManager& shopBuilderModel() const;
  virtual IMapItemManager& mapItemManager() const;
  virtual void SubscribeFillWallsOnClear();
  void FilledWallItems();

 private:
  Placement PlacementAt(Vector2 anchor, int32_t rotation) const;
  MapItemPtr PlacedAt(Vector2 anchor) const;  // null if there is none
  template <class Command>
  void Place(const std::string& id, Vector2 anchor, int32_t rotation);

  // Only a reference is kept, so the server must outlive this object.
  IRKCommandServer& _server;
  LazyInjection<IShopBuilderManager> _shopBuilderModel;
  LazyInjection<IMapItemManager> _mapItemManager;
  // Unlike the two above, this one and `_serverTime` are not constructor arguments.
  LazyInjection<IWallItemLibrary> _library;
  LazyInjection<IServerTimeModel> _serverTime;
};

}  // namespace shop
