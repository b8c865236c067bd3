/*
 * Provides the base for tests of the shop: static helpers build map data, Open() feeds it to the
 * client as if the server had sent it, and the accessors reach the services that then hold the
 * result. The services are looked up on each call and not kept, so a test may register a
 * replacement before it opens the shop.
 */
#pragma once

#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/input/InputSystemLastActionsCache.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "tests/game/inventory/GoodsGame.h"

namespace shop {

// A shop without the 3D scene. The first sector's floor covers x 15 to 26 and y 9 to 20. The door is at y 8.
struct ShopGame : inventory::GoodsGame {
  // The map is 40 tiles wide and x counts from 1: Tile(20, 14) is 20 + 40 * 13 = 540.
  static int32_t Tile(int32_t x, int32_t y) { return x + 40 * (y - 1); }
  // Makes placed furniture. For a stored piece, tests write a MapItem without a placement.
  static MapItem Piece(std::string id, std::string name, int32_t x, int32_t y, int32_t level = 1) {
    return {std::move(id), std::move(name), Placement{"default", Tile(x, y)}, level};
  }
  static RKMapCommand Maps(const std::vector<MapItem>& furniture, std::vector<std::string> sectors = {"1"}) {
    RKMapCommand sync{.maps = {{"default", {.opened_sectors = std::move(sectors)}}}};
    for (const MapItem& item : furniture) sync.map_items.Set(item.id, item);
    // The front and the door are part of each such sync, so tests needn't list them.
    for (const MapItem& item : {Piece("front", "shop_front", 15, 8), Piece("door", "shop_door", 19, 8)})
      sync.wall_items.Set(item.id, item);
    return sync;
  }
  ShopGame() { subscriberList.OnDemand<InputSystemLastActionsCache>(); }
  // Calling this again acts like a reconnect with new data.
  void Open(const RKMapCommand& maps) {
    Sync({{"xclient.sync.maps", ToJson(maps)}, {"xclient.sync.inventory_slots", "{}"}});
  }

  IShopBuilderManager& layout() { return Get<IShopBuilderManager>(); }
  IMapGeometricService& grid() { return Get<IMapGeometricService>(); }
  IMapItemManager& items() { return Get<IMapItemManager>(); }
  IShopItemsManager& furniture() { return Get<IShopItemsManager>(); }
  // The name must exist in the library, since the result is dereferenced.
  const MapItemTemplate& Kind(std::string_view name) { return *Get<IMapItemLibrary>()[name]; }
  int32_t prestige() { return Get<player::IPlayerManager>().GetPlayer().prestige(); }
  double now() { return Get<IServerTimeModel>().GetTime(); }

  // Returns the ids of the furniture on a cell.
  std::string At(int32_t x, int32_t y) {
    std::vector<std::string> ids;
    for (const MapItemOnGridPtr& item : grid().CellAt({x, y})->busyItems) ids.push_back(item->id);
    return Join(ids, " ");
  }
};

}  // namespace shop
