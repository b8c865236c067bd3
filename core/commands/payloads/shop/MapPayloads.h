#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/payloads/PaidCommand.h"
#include "core/commands/payloads/shop/MapEnums.h"
#include "game/data/shop/MapItem.h"
#include "game/data/shop/ShopEnums.h"

// The floor plans of the shop and of the outposts, with furniture, wall items and surfaces. `map_id` and
// `item_name` name the templates of a map and an item. `anchor_id` is the number of the tile under one corner
// of an item.
namespace payloads {

void RegisterMapPayloads(CommandList& list);

// ---- maps

// The sector that is being added to a map.
struct ExtendRequest {
  int32_t sector = 0;
  int32_t level = 0;  // how many sectors were open when the player ordered this one
  std::vector<int32_t> area;
  double expire_time = 0;  // 0: no sector is being added
  FIELDS(sector, level, area, expire_time)
};
struct Map {
  std::optional<ExtendRequest> extend_request;
  int32_t map_extension_level = 0;
  std::vector<std::string> opened_sectors;  // the sectors' numbers, as text
  FIELDS(extend_request, map_extension_level, opened_sectors)
};
struct SurfaceItem {
  std::string name;
  SurfaceItemType type = SurfaceItemType::Floor;
  int32_t unlocked = 0;
  FIELDS(name, type, unlocked)
};
// All maps of the player: "default" is his shop, all others are outposts. The keys of the items are their
// ids. Items in storage, and items on an unknown map, belong to the shop.
struct RKMapCommand : SyncCommand<"xclient.sync.maps", SyncOrder::General> {
  OrderedMap<std::string, Map> maps;
  OrderedMap<std::string, MapItem> map_items, wall_items;
  OrderedMap<std::string, SurfaceItem> surfaces;
  FIELDS(maps, map_items, wall_items, surfaces)
};
struct RKSyncMapCommand : Command<"xserver.sync_maps"> {};

// Orders a new sector for a map, which takes time to build.
struct RKMapExtendedSectorRequestCommand : Command<"xserver.maps_extend_sector_request"> {
  std::string map_id;
  int32_t sector = 0;
  FIELDS(map_id, sector)
};
// Buys a new sector for a map. The sector is ready at once.
struct RKMapExtendedInstantCommand : Command<"xserver.maps_extend_sector_instant"> {
  std::string map_id;
  int32_t sector = 0;
  FIELDS(map_id, sector)
};
// The player pays to shorten the work on a sector.
struct RKMapExtendedSkipCommand : PaidCommand<"xserver.maps_extend_sector_skip_time"> {
  std::string map_id;
  int32_t sector = 0;
  FIELDS(map_id, sector)
};
// Opens a sector after the work on it.
struct RKMapExtendedSectorCompleteCommand : Command<"xserver.maps_extend_sector_complete"> {
  std::string map_id;
  bool instant = false;
  FIELDS(map_id, instant)
};
// The server changes the time at which the work on a sector ends.
struct RKUpdateExpandUpgradeTimeCommand : Command<"xclient.map.update_extend_time"> {
  std::string map_id;
  int32_t sector_id = 0;
  double expire_time = 0;
  FIELDS(map_id, sector_id, expire_time)
};
struct RKUpdateExpandRequestTimeCommand : Command<"xclient.map.update_extend_request"> {
  std::string map_id;
  double expire_time = 0;
  FIELDS(map_id, expire_time)
};

// ---- furniture

struct RKBuyShopItemCommand : Command<"xserver.map_item_buy"> {
  std::string item_name, map_id;
  int32_t anchor_id = 0, rotation = 0;
  bool instant_buy = false;
  std::string salt;  // the text from which the new item's id is made
  FIELDS(item_name, map_id, anchor_id, rotation, instant_buy, salt)
};
// Places an item from the player's storage.
struct RKAddShopItemCommand : Command<"xserver.maps_add_item"> {
  std::string map_id, item_id;
  int32_t anchor_id = 0, rotation = 0;
  FIELDS(map_id, item_id, anchor_id, rotation)
};
struct RKMoveShopItemCommand : Command<"xserver.maps_move_item"> {
  std::string map_id, item_id;
  int32_t anchor_id = 0, rotation = 0;
  FIELDS(map_id, item_id, anchor_id, rotation)
};
struct RKRemoveShopItemCommand : Command<"xserver.maps_remove_item"> {
  std::string map_id, item_id;
  FIELDS(map_id, item_id)
};
// The server has created a new item. `map_items` contains only this one, despite its name.
struct RKMapItemNewCommand : Command<"xclient.map_items_new"> {
  MapItem map_items;
  FIELDS(map_items)
};

// Orders an upgrade, which takes some time.
struct RKUpgradeRequestShopItemCommand : Command<"xserver.map_item_upgrade_request"> {
  std::string item_id;
  FIELDS(item_id)
};
// Buys an upgrade that is ready at once.
struct RKUpgradeInstantShopItemCommand : Command<"xserver.map_item_upgrade_instant"> {
  std::string item_id;
  FIELDS(item_id)
};
// The player pays to shorten an upgrade.
struct RKUpgradeSkipShopItemCommand : PaidCommand<"xserver.map_item_upgrade_skip_time"> {
  std::string item_id;
  FIELDS(item_id)
};
// Gives an item its next level after an upgrade.
struct RKUpgradeCompleteShopItemCommand : Command<"xserver.map_item_upgrade_complete"> {
  std::string item_id;
  bool instant = false;
  FIELDS(item_id, instant)
};
// The server moves an upgrade's start, and so its end, to an earlier time.
struct RKUpdateShopItemUpgradeTime : Command<"xclient.map_items.update_upgrade_time"> {
  std::string map_item_id;
  double start_time = 0;
  FIELDS(map_item_id, start_time)
};

// The player has used a workbench, or has taken the reward out of an arcade machine.
struct RKInteractShopItemCommand : Command<"xserver.map_items_player_interact"> {
  std::string map_item_id;
  InteractActionType action_type = InteractActionType::drop_reward;
  FIELDS(map_item_id, action_type)
};

// ---- wall items

struct RKBuyWallItemCommand : Command<"xserver.wall_item_buy"> {
  std::string item_name, map_id;
  int32_t anchor_id = 0, rotation = 0;
  bool instant_buy = false;
  std::string salt;
  FIELDS(item_name, map_id, anchor_id, rotation, instant_buy, salt)
};
struct RKAddWallItemCommand : Command<"xserver.maps_add_wall_item"> {
  std::string map_id, item_id;
  int32_t anchor_id = 0, rotation = 0;
  FIELDS(map_id, item_id, anchor_id, rotation)
};
struct RKMoveWallItemCommand : Command<"xserver.maps_move_wall_item"> {
  std::string map_id, item_id;
  int32_t anchor_id = 0, rotation = 0;
  FIELDS(map_id, item_id, anchor_id, rotation)
};
struct RKRemoveWallItemCommand : Command<"xserver.maps_remove_wall_item"> {
  std::string map_id, item_id;
  FIELDS(map_id, item_id)
};
struct RKSyncNewWallItemCommand : Command<"xclient.wall_items_new"> {
  std::string id, name;
  Placement placement;
  FIELDS(id, name, placement)
};

// ---- floors, walls and windows

struct SurfaceKit {
  std::string name;
  SurfaceItemType type = SurfaceItemType::Floor;
  OrderedMap<std::string, int32_t> applied_on;  // keys: the maps that use it
  FIELDS(name, type, applied_on)
};
// A player's designs for floors, walls and windows, by name.
struct SurfaceKitData {
  OrderedMap<std::string, SurfaceKit> surface_kits;
  FIELDS(surface_kits)
};
struct RKSurfaceKitsCommand : SyncCommand<"xclient.sync.surface_kits", SyncOrder::SurfaceKit> {
  OrderedMap<std::string, SurfaceKit> surface_kits;
  FIELDS(surface_kits)
};
struct RKMapSurfaceKitBuyCommand : Command<"xserver.surface_kit_buy"> {
  std::string name, map_id;
  FIELDS(name, map_id)
};
struct RKMapSurfaceKitSetCommand : Command<"xserver.surface_kit_set"> {
  std::string map_id, name;
  FIELDS(map_id, name)
};
struct RKMapSurfaceBuyCommand : Command<"xserver.map_surface_buy"> {
  std::string name;
  FIELDS(name)
};
struct RKMapSurfaceSetCommand : Command<"xserver.map_surface_set"> {
  std::string map_id, name;
  std::vector<int32_t> area;
  FIELDS(map_id, name, area)
};
struct RKMapSurfaceCleanCommand : Command<"xserver.map_surface_clean"> {
  std::string map_id;
  std::vector<int32_t> area;
  FIELDS(map_id, area)
};

// ---- decoration around the shop

struct DecorVisibility {
  int32_t visible = 0;  // 1: visible
  FIELDS(visible)
};
struct RKGameSyncExternalItemsCommand : SyncCommand<"xclient.sync.external_items", SyncOrder::ExternalItems> {
  OrderedMap<std::string, DecorVisibility> data;
  FIELDS(data)
};
struct RKGameChangeVisibilityItemsCommand : Command<"xserver.dev_external_item_change_visible"> {
  std::string ident;
  FIELDS(ident)
};

// ---- another player's shop, from BackName::UserInfo

struct RKGetUserShop : Command<"xserver.view_user_shop"> {
  int64_t user_id = 0;
  FIELDS(user_id)
};
// The answer to RKGetUserShop. If it can't be read, an error is logged, and `map` and `surfaces` are none.
struct RKUserShopInfo : Command<"xclient.view_state"> {
  OrderedMap<std::string, RawJson> data;
  OrderedMap<std::string, DecorVisibility> external_items;
  FIELDS(data, external_items)

  // Filled from `data` after reading.
  std::optional<RKMapCommand> map;
  std::optional<SurfaceKitData> surfaces;
};

}  // namespace payloads
