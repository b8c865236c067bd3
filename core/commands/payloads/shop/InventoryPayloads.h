#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/shop/InventoryEnums.h"
#include "core/commands/payloads/shop/RKInventoryItem.h"
#include "game/data/DealType.h"
#include "game/data/Reward.h"

// The player's goods: the inventory, the showcases, reagents, boosters and consumables.
namespace payloads {

void RegisterInventoryPayloads(CommandList& list);

// ---- the inventory

struct RKSyncInventoryCommand : SyncCommand<"xclient.sync.inventory_items", SyncOrder::General> {
  std::vector<RKInventoryItem> data;
  FIELDS(data)
};
// Locks a stack of items, or unlocks it if it is locked.
struct RKLockInventoryCommand : Command<"xserver.inventory_toggle_lock"> {
  std::string type = "inv_item";
  RKInventoryItem item;
  FIELDS(type, item)
};
// The player has scrapped `item.count` pieces of this item.
struct RKBreakInventoryItemCommand : Command<"xserver.inventory_break_item"> {
  RKInventoryItem item;
  FIELDS(item)
};
struct RKDevAddItemToInventoryCommand : Command<"xserver.dev_add_item_to_inventory"> {
  RKInventoryItem item;
  FIELDS(item)
};
struct RKDevCleanInventory : Command<"xserver.dev_clean_item_inventory"> {};

// ---- showcases

// The contents of each showcase, by its id. A null is read as an item with an empty ident.
struct RKSyncStockCommand : SyncCommand<"xclient.sync.inventory_slots", SyncOrder::Stock> {
  OrderedMap<std::string, std::vector<RKInventoryItem>> data;
  FIELDS(data)
};
// Puts one item into a showcase.
struct RKAddItemToStockCommand : Command<"xserver.map_items_inventory_set"> {
  RKInventoryItem item;
  std::string map_item_id;
  ItemActionSource action_source = ItemActionSource::undefined;
  FIELDS(item, map_item_id, action_source)
};
// Takes one item out of a showcase.
struct RKRemoveItemFromStockCommand : Command<"xserver.map_items_inventory_remove"> {
  RKInventoryItem item;
  std::string map_item_id;
  ItemActionSource action_source = ItemActionSource::undefined;
  FIELDS(item, map_item_id, action_source)
};

// ---- reagents

struct RKReagentItem {
  int32_t count = 0;
  std::string type, subtype, ident;
  double last_adding_time = 0;
  FIELDS(count, type, subtype, ident, last_adding_time)
};
struct RKSyncReagentsCommand : SyncCommand<"xclient.sync.inventory_reagents", SyncOrder::General> {
  std::vector<RKReagentItem> data;
  FIELDS(data)
};

// ---- boosters, keys and consumables

struct RKMiscItem {
  int32_t count = 0;
  std::string type, ident;
  FIELDS(count, type, ident)
};
struct RKSyncMiscItemsCommand : SyncCommand<"xclient.sync.inventory_miscs", SyncOrder::General> {
  std::vector<RKMiscItem> data;
  FIELDS(data)
};
struct RKOpenBoosterCommand : Command<"xserver.open_booster"> {
  DealType deal_type = DealType::deal_soft;
  std::optional<std::string> key;  // none if the player pays to open the booster
  std::string booster;
  FIELDS(deal_type, key, booster)
};
struct RKBoosterOpenedCommand : Command<"xclient.open_booster"> {
  std::string booster;
  std::vector<Reward> rewards;
  FIELDS(booster, rewards)
};

}  // namespace payloads
