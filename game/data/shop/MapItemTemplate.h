#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/FloatContainer.h"
#include "game/data/PriceContainer.h"
#include "game/data/Reward.h"
#include "game/data/library/LibraryEntry.h"
#include "game/data/shop/ShopEnums.h"

namespace data {

struct MapItemClient {
  std::string title, description;
  // With `only_storage`, the catalogue shows this furniture only while the player has some of it in storage;
  // with `req_hidden`, also while he meets the requirements for buying it.
  int32_t req_hidden = 0, only_storage = 0;
  int32_t sort_weight = 0;
  std::string short_description;
  int32_t unique_type = 0;  // 1: the furniture's card has a special header
  std::string common_icon, tooltip_desc;
  int32_t placed_shop = 0;
  FIELDS(title, description, req_hidden, only_storage, sort_weight, short_description, unique_type,
         common_icon, tooltip_desc, placed_shop)
};

// How many pieces of one kind of furniture a shop can have.
struct MapItemLimit {
  int32_t min = 0;
  int32_t max = 0;  // 0: no limit
  FIELDS(min, max)
};

// A slot for one good in a showcase.
struct StockSlotTemplate {
  Filters filters;
  FIELDS(filters)
};

// The effect of a tap on a workbench or an arcade machine.
struct MapItemPlayerInteraction {
  // A tap on a workbench skips a percentage of each craft's whole time, but at least a minimum of seconds.
  struct WorkbenchData {
    int32_t skip_min_time = 0, skip_percent_time = 0;
    FIELDS(skip_min_time, skip_percent_time)
  };
  struct ArcadeMachineData {
    std::vector<Reward> rewards;  // the rewards for one game
    FIELDS(rewards)
  };

  int32_t cooldown = 0;
  Json args;
  int32_t limit = 0;  // an arcade is full of rewards after this many games
  FIELDS(cooldown, args, limit)

  // The parsed `args` of a workbench or of an arcade machine.
  std::optional<WorkbenchData> workbenchData;
  std::optional<ArcadeMachineData> arcadeData;
};

// A piece of furniture at one level. Prices, time and requirements are for reaching this level.
struct MapItemLevel {
  int32_t resource_capacity = 0, energy_capacity = 0;
  int32_t w = 0, h = 0;  // the size in tiles
  float z = 0;           // the height at which the model is placed
  int32_t energy_per_use = 0;
  FloatContainer energy_mod_per_customer_level;
  int32_t energy_per_sale = 0;
  std::string icon_name, template_name;
  std::optional<int32_t> interacting_visitors_limit;  // how many customers a counter has room for
  std::vector<Requirement> reqs;
  std::vector<PriceContainer> instant_upgrade_price, upgrade_price;
  double upgrade_time = 0;
  int32_t reagent_capacity = 0, item_capacity = 0;
  int32_t slots_unlocked = 0;
  int32_t prestige = 0;
  float preview_scale_factor = 1;
  std::optional<FloatContainer> price_modifier;  // a factor for the prices of goods on this furniture
  std::optional<MapItemPlayerInteraction> player_interaction;
  int32_t customers_add_count = 0;
  OrderedMap<std::string, double> capacity;  // how much of each resource the furniture can store in outposts
  uint32_t hide_preview = 0;                 // 1: the upgrade window doesn't show this level
  FIELDS(resource_capacity, energy_capacity, w, h, z, energy_per_use, energy_mod_per_customer_level,
         energy_per_sale, icon_name, Also("prefab_name", template_name), interacting_visitors_limit, reqs,
         instant_upgrade_price, upgrade_price, upgrade_time, reagent_capacity, item_capacity, slots_unlocked,
         prestige, preview_scale_factor, price_modifier, player_interaction, customers_add_count, capacity,
         hide_preview)
};

// A kind of furniture.
struct MapItemTemplate : LibraryEntry {
  MapItemClient client;
  int32_t is_outside = 0;
  int32_t layer = 0;
  int32_t map_item_limit_amount = 0;  // how much one piece counts towards the shop's limit for furniture
  int32_t interaction_radius = 0;     // the distance in tiles from which customers use the furniture
  int32_t interaction_weight = 0;     // the higher, the more often customers choose the furniture
  OrderedMap<int32_t, MapItemLevel> levels;
  std::string resource_name;  // the resource that the furniture stores, or empty
  ShopItemType type = ShopItemType::counter;
  CustomInteractionType custom_interaction = CustomInteractionType::none;
  std::vector<StockSlotTemplate> item_slots;
  MapItemLimit limits;
  // The prices for a player who owns 0, 1, … pieces of this furniture. The last is for all higher numbers.
  std::vector<std::vector<PriceContainer>> price;
  std::optional<bool> is_can_move;
  std::vector<std::string> map_types;  // outposts offer the furniture if this is empty or contains "outpost"
  FIELDS(client, is_outside, layer, map_item_limit_amount, interaction_radius, interaction_weight, levels,
         resource_name, type, custom_interaction, item_slots, limits, price, is_can_move, map_types)

  ResourceType resourceType = ResourceType::defaultValue;  // `resource_name` as an enumeration value

  // Null if there is no such level.
  const MapItemLevel* GetByLevel(int32_t level) const { return levels.Find(level); }
  // Returns `level`, or the next lower level if the data has no such level. Returns 0 if there is none.
  int32_t LevelUpTo(int32_t level) const;
  // The next level at which the furniture is larger than at `level`, or null.
  const MapItemLevel* GetNextLevel(int32_t level) const;
  // The level's model. If there is none, the default model for this type of furniture.
  std::string ModelAt(const MapItemLevel& level) const;
  bool IsMovable() const { return is_can_move.value_or(true); }
  ShopItemType GetUiType() const;

  void AfterRead();
};

// The tab of the catalogue that shows furniture of this type.
ShopItemType FromDataToUIType(ShopItemType type);

}  // namespace data
