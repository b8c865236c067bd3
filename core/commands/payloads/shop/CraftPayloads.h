#pragma once

#include <optional>
#include <string>

#include "core/commands/payloads/PaidCommand.h"
#include "core/commands/payloads/shop/CraftEnums.h"
#include "core/commands/payloads/shop/RKCraftProduct.h"
#include "game/data/DealType.h"

// Crafting: the slots, the blueprints and their talent trees.
namespace payloads {

void RegisterCraftPayloads(CommandList& list);

// ---- slots

struct RKCraftSlot {
  int32_t status = 0;
  std::optional<double> duration, started_at;
  std::optional<RKCraftProduct> product;
  std::string blueprint;     // empty in a free slot
  bool has_upgrade = false;  // the product's rarity was raised, which is possible only once
  FIELDS(status, duration, started_at, product, blueprint, has_upgrade)

  CraftStatus craftStatus() const { return CraftStatus(status); }
};
struct RKSyncCraftSlotsCommand : SyncCommand<"xclient.sync.craft_slots", SyncOrder::Craft> {
  OrderedMap<int32_t, RKCraftSlot> data;
  FIELDS(data)
};
struct RKBuyCraftSlotCommand : Command<"xserver.craft_buy_slot"> {
  DealType deal_type = DealType::deal_soft;
  FIELDS(deal_type)
};

// Starts a craft. It contains no price, but how much of each needed resource the player had before he paid.
struct RKRegisterCraftCommand : PaidCommand<"xserver.craft_request"> {
  std::string blueprint;
  int32_t slot_id = 0;
  double clientServerTime = 0;
  FIELDS(blueprint, slot_id, clientServerTime)
};
// The craft has ended on the client. IsReadyToSend holds the command back until the craft has also ended on
// the server.
struct RKCraftCompleteCommand : Command<"xserver.craft_complete"> {
  double serverDelta = 0;           // seconds from the craft's start on the client to its start on the server
  double serverCalculatedTime = 0;  // when the craft ends on the server
  double realCraftTime = 0;         // when the craft ended on the client
  double loggedStartTime = 0, duration = 0;
  int32_t slot_id = 0;
  FIELDS(serverDelta, serverCalculatedTime, realCraftTime, loggedStartTime, duration, slot_id)

  // The craft ends on the server a few seconds later than on the client. A time more than a minute away must
  // be wrong; the command is then sent at once, because later commands wait for it.
  bool IsReadyToSend(double serverTime) const {
    return serverTime >= serverCalculatedTime || serverCalculatedTime > serverTime + 60;
  }
};
struct RKSpeedUpCraftCommand : PaidCommand<"xserver.craft_speed_up"> {
  int32_t slot_id = 0;
  std::string resource_name;  // the item that the player pays with
  FIELDS(slot_id, resource_name)
};
// Raises the rarity of the finished product in a slot.
struct RKCraftUpgradeCommand : Command<"xserver.craft_upgrade_item"> {
  int32_t slot_id = 0;
  FIELDS(slot_id)
};
// Takes the finished product out of a slot.
struct RKClaimCraftCommand : Command<"xserver.craft_claim"> {
  int32_t slot_id = 0;
  FIELDS(slot_id)
};
// A craft was shortened by luck: `skip_value` is the number of seconds saved.
struct RKQuickCraftCommand : Command<"xclient.quick_craft"> {
  double skip_value = 0;
  int32_t slot_id = 0;
  FIELDS(skip_value, slot_id)
};

// ---- blueprints

struct RKBlueprint {
  std::string ident;
  int32_t level = 0, enchance = 0, exp = 0;
  BluePrintStatus status = BluePrintStatus::Locked;
  uint32_t crafts_count = 0;
  bool favorite = false;
  double last_touch_time = 0;
  FIELDS(ident, level, enchance, exp, status, crafts_count, favorite, last_touch_time)
};
struct RKBlueprintSyncCommand : SyncCommand<"xclient.sync.blueprints", SyncOrder::General> {
  OrderedMap<std::string, RKBlueprint> data;
  FIELDS(data)
};
struct RKOpenBlueprintCommand : Command<"xserver.open_blueprint"> {
  std::string ident;
  FIELDS(ident)
};
struct RKUpgradeBlueprintCommand : Command<"xserver.upgrade_blueprint"> {
  std::string ident;
  FIELDS(ident)
};
struct RKGameBlueprintFavoriteToggleCommand : Command<"xserver.blueprint_favorite_toggle"> {
  std::string ident;
  FIELDS(ident)
};

// ---- talent trees

struct RKSkillTreeNode {
  uint32_t level = 0;
  FIELDS(level)
};
struct RKSkillTree {
  OrderedMap<std::string, RKSkillTreeNode> nodes;
  FIELDS(nodes)
};
struct RKSkillTreesSyncCommand : SyncCommand<"xclient.sync.skill_trees", SyncOrder::General> {
  OrderedMap<std::string, RKSkillTree> data;
  FIELDS(data)
};
struct RKSkillTreeLevelUp : Command<"xserver.skill_tree_level_up"> {
  std::string ident, node;
  uint32_t level = 0;  // the new level
  DealType deal_type = DealType::deal_soft;
  FIELDS(ident, node, level, deal_type)
};
struct RKDevResetSkillTreeCommand : Command<"xserver.dev_reset_skill_tree"> {
  std::string ident;
  FIELDS(ident)
};

}  // namespace payloads
