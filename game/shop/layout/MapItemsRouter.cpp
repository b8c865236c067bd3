#include "game/shop/layout/MapItemsRouter.h"

#include "core/commands/Handlers.h"
#include "core/commands/payloads/shop/InventoryPayloads.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/IMapLibrary.h"
#include "game/inventory/stock/IStockService.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/items/MapItemStorage.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/layout/IOutpostMaps.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "libs/logging/CustomLog.h"

namespace shop {
namespace {

// A service of the outpost that the player is visiting, or null.
template <class Service>
Ref<Service> OfOutpost() {
  return TheGame::IsOutpostExists() ? TheGame::outpostIoC().TryGetClass<Service>() : nullptr;
}

}  // namespace

void MapItemsRouter::BindHandlers(Handlers& on) {
  on(&MapItemsRouter::Sync);
  on(&MapItemsRouter::UpdateExpandTime);
  on(&MapItemsRouter::UpdateExpandRequestTime);
  on(&MapItemsRouter::AddNewMapItem);
  on(&MapItemsRouter::UpdateShopItemUpgradeTime);
  on(&MapItemsRouter::SyncStockContainers);
}

void MapItemsRouter::Sync(const RKMapCommand& command) {
  OrderedMap<std::string, MapData> shares = MapData::Split(command);
  bool hasShop = command.maps.Contains(ShopMapID);
  if (hasShop) {
    _storage.Clear();
  } else {
    // The first sync must contain the shop's map. The game can't start without it.
    if (!_layout.currentMapData()) throw FormatError("The received maps lack the shop's map");
    CustomLog::LogError("The received maps lack the shop's map; the current one is kept");
    for (const MapItemOnGridPtr& item : MapItemList(_storage.GetItems()))
      if (item->wrapper && !item->wrapper->isHidden() && !item->wrapper->IsPlacedOn(ShopMapID))
        _storage.RemoveItem(item);
  }
  for (const auto& [mapId, share] : shares)
    if (command.maps.Contains(mapId)) AddToStorage(mapId, share);

  if (hasShop) _layout.Sync(shares.At(ShopMapID));
  for (const auto& [mapId, share] : shares)
    if (mapId != ShopMapID && _outposts) _outposts->SetOutpostMapData(mapId, share);

  // If the player is visiting an outpost, this sync has removed the outpost's furniture and entrance from
  // MapItemStorage. So the outpost's map is loaded again.
  if (Ref<IShopBuilderManager> outpost = OfOutpost<IShopBuilderManager>())
    if (const MapData* share = shares.Find(outpost->GetMapName())) outpost->SyncOutpost(*share);
}

// Also used for outposts that the player isn't visiting: goals and prices depend on all his furniture.
void MapItemsRouter::AddToStorage(const std::string& mapId, const MapData& share) {
  const MapTemplate* map = _maps[mapId];
  for (const auto& [id, record] : share.map_items) {
    const MapItemTemplate* template_ = _templates.TryGetValue(record->name);
    // Skips bad records. They are logged when the map is loaded.
    if (!map || !template_ || template_->LevelUpTo(record->level) == 0) continue;
    if (!record->placement || record->placement->map_id != mapId) continue;
    auto wrapper = std::make_shared<MapItemWrapper>(record, *template_, map->size_x);
    wrapper->price = _storage.GetPriceItem(*template_);
    _storage.AddItem(std::make_shared<MapItemOnGrid>(wrapper));
  }
}

void MapItemsRouter::UpdateExpandTime(const RKUpdateExpandUpgradeTimeCommand& command) {
  _layout.UpdateExpandTime(command);
}

void MapItemsRouter::UpdateExpandRequestTime(const RKUpdateExpandRequestTimeCommand& command) {
  _layout.UpdateExpandTime(command);
}

void MapItemsRouter::AddNewMapItem(const RKMapItemNewCommand& command) {
  const MapItem& item = command.map_items;
  const std::string& mapId = item.placement ? item.placement->map_id : ShopMapID;
  if (mapId == ShopMapID) return _furniture.AddNewMapItem(item);
  Ref<IShopBuilderManager> outpost = OfOutpost<IShopBuilderManager>();
  if (outpost && outpost->GetMapName() == mapId) return OfOutpost<IShopItemsManager>()->AddNewMapItem(item);
  // The player has left the outpost for which he bought the piece.
  MapData share;
  share.map_items.Set(item.id, std::make_shared<MapItem>(item));
  AddToStorage(mapId, share);
  if (_outposts) _outposts->AddFurniture(mapId, item);
}

void MapItemsRouter::UpdateShopItemUpgradeTime(const RKUpdateShopItemUpgradeTime& command) {
  _furniture.UpdateShopItemUpgradeTime(command);
  if (Ref<IShopItemsManager> outpost = OfOutpost<IShopItemsManager>())
    outpost->UpdateShopItemUpgradeTime(command);
}

void MapItemsRouter::SyncStockContainers(const RKSyncStockCommand& command) {
  _stock->SyncStockContainers(command);
}

}  // namespace shop
