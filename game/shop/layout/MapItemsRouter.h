#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/shop/layout/MapData.h"

namespace data {
class IMapItemLibrary;
class IMapLibrary;
}  // namespace data
namespace inventory {
class IStockService;
}
namespace payloads {
struct RKSyncStockCommand;
}

namespace shop {

class IOutpostMaps;
class IShopBuilderManager;
class IShopItemsManager;
class MapItemStorage;

class IMapItemsRouter {
 public:
  virtual ~IMapItemsRouter() = default;
};

// Receives all of the server's messages about maps, and passes them on to the player's shop or to an outpost.
class MapItemsRouter final : public IMapItemsRouter, public BaseRKCommandSubscriber {
 public:
  // `furniture` must exist before the first sync, because it adds the synced furniture to IMapItemManager.
  MapItemsRouter(IShopBuilderManager& layout, IShopItemsManager& furniture, MapItemStorage& storage,
                 IMapLibrary& maps, IMapItemLibrary& templates)
      : _layout(layout), _furniture(furniture), _storage(storage), _maps(maps), _templates(templates) {}
  static void BindHandlers(Handlers& on);

 private:
  void Sync(const RKMapCommand& command);
  void AddToStorage(const std::string& mapId, const MapData& share);
  void UpdateExpandTime(const RKUpdateExpandUpgradeTimeCommand& command);
  void UpdateExpandRequestTime(const RKUpdateExpandRequestTimeCommand& command);
  void AddNewMapItem(const RKMapItemNewCommand& command);
  void UpdateShopItemUpgradeTime(const RKUpdateShopItemUpgradeTime& command);
  void SyncStockContainers(const RKSyncStockCommand& command);

  IShopBuilderManager& _layout;
  IShopItemsManager& _furniture;
  MapItemStorage& _storage;
  IMapLibrary& _maps;
  IMapItemLibrary& _templates;
  LazyInjection<IOutpostMaps> _outposts;
  LazyInjection<inventory::IStockService> _stock;
};

}  // namespace shop
