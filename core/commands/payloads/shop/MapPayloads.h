#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/payloads/PaidCommand.h"
#include "core/commands/payloads/shop/MapEnums.h"
#include "game/data/shop/MapItem.h"
#include "game/data/shop/ShopEnums.h"

// The floor of the shop and of the outposts, with the furniture, the things on the walls and the surfaces.
// `map_id` names a map's template, `item_name` an item's, and `anchor_id` is the tile under an item's anchor.
namespace payloads {

void RegisterMapPayloads(CommandList& list);

// ---- maps

// A sector that is being added.
struct ExtendRequest {
  int32_t sector = 0;
  int32_t level = 0;  // how many sectors were open when it was ordered
  std::vector<int32_t> area;
  double expire_time = 0;  // 0: nothing is under way
  FIELDS(sector, level, area, expire_time)
};
struct Map {
  std::optional<ExtendRequest> extend_request;
  int32_t map_extension_level = 0;
  std::vector<std::string> opened_sectors;  // their numbers
  FIELDS(extend_request, map_extension_level, opened_sectors)
};
struct SurfaceItem {
  std::string name;
  SurfaceItemType type = SurfaceItemType::Floor;
  int32_t unlocked = 0;
  FIELDS(name, type, unlocked)
};
// All maps of the player: "default" is his shop, each other one an outpost. Items stand by their ids; one
// whose placement names none of the maps belongs to the shop.
struct RKMapCommand : SyncCommand<"xclient.sync.maps", SyncOrder::General> {
  OrderedMap<std::string, Map> maps;
  OrderedMap<std::string, MapItem> map_items, wall_items;
  OrderedMap<std::string, SurfaceItem> surfaces;
  FIELDS(maps, map_items, wall_items, surfaces)
};
struct RKSyncMapCommand : Command<"xserver.sync_maps"> {};

// A sector is ordered, bought at once, hurried, and finished.
struct RKMapExtendedSectorRequestCommand : Command<"xserver.maps_extend_sector_request"> {
  std::string map_id;
  int32_t sector = 0;
  FIELDS(map_id, sector)
};
struct RKMapExtendedInstantCommand : Command<"xserver.maps_extend_sector_instant"> {
  std::string map_id;
  int32_t sector = 0;
  FIELDS(map_id, sector)
};
struct RKMapExtendedSkipCommand : PaidCommand<"xserver.maps_extend_sector_skip_time"> {
  std::string map_id;
  int32_t sector = 0;
  FIELDS(map_id, sector)
};
struct RKMapExtendedSectorCompleteCommand : Command<"xserver.maps_extend_sector_complete"> {
  std::string map_id;
  bool instant = false;
  FIELDS(map_id, instant)
};
// Both move the end of the work on a sector.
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
  std::string salt;  // the text that the new item's id is made of
  FIELDS(item_name, map_id, anchor_id, rotation, instant_buy, salt)
};
// Puts up an item that the player has in store.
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
// The server has made a new item: just one, though the key is a plural.
struct RKMapItemNewCommand : Command<"xclient.map_items_new"> {
  MapItem map_items;
  FIELDS(map_items)
};

// An upgrade is ordered, bought at once, hurried, and finished; and the server moves its start.
struct RKUpgradeRequestShopItemCommand : Command<"xserver.map_item_upgrade_request"> {
  std::string item_id;
  FIELDS(item_id)
};
struct RKUpgradeInstantShopItemCommand : Command<"xserver.map_item_upgrade_instant"> {
  std::string item_id;
  FIELDS(item_id)
};
struct RKUpgradeSkipShopItemCommand : PaidCommand<"xserver.map_item_upgrade_skip_time"> {
  std::string item_id;
  FIELDS(item_id)
};
struct RKUpgradeCompleteShopItemCommand : Command<"xserver.map_item_upgrade_complete"> {
  std::string item_id;
  bool instant = false;
  FIELDS(item_id, instant)
};
struct RKUpdateShopItemUpgradeTime : Command<"xclient.map_items.update_upgrade_time"> {
  std::string map_item_id;
  double start_time = 0;
  FIELDS(map_item_id, start_time)
};

// The player has used a workbench, or an arcade has dropped its reward.
struct RKInteractShopItemCommand : Command<"xserver.map_items_player_interact"> {
  std::string map_item_id;
  InteractActionType action_type = InteractActionType::drop_reward;
  FIELDS(map_item_id, action_type)
};

// ---- things on the walls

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
  OrderedMap<std::string, int32_t> applied_on;  // the keys are maps
  FIELDS(name, type, applied_on)
};
// The kits that a player owns, by name.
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
  int32_t visible = 0;  // 1: it is shown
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

// ---- the shop of another player, from the UserInfo back end

struct RKGetUserShop : Command<"xserver.view_user_shop"> {
  int64_t user_id = 0;
  FIELDS(user_id)
};
// An answer that can't be read is logged and arrives empty, so that the visit can end.
struct RKUserShopInfo : Command<"xclient.view_state"> {
  OrderedMap<std::string, RawJson> data;
  OrderedMap<std::string, DecorVisibility> external_items;
  FIELDS(data, external_items)

  // What `data` holds.
  std::optional<RKMapCommand> map;
  std::optional<SurfaceKitData> surfaces;
};

}  // namespace payloads
