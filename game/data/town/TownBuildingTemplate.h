#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/MilestoneData.h"
#include "game/data/PriceContainer.h"
#include "game/data/library/LibraryEntry.h"
#include "game/data/town/CustomerModelType.h"

namespace data {

// A building of the town, which the player unlocks and invests in.
struct TownBuildingTemplate : LibraryEntry {
  MEMBER_ENUM(Type, int32_t, unknown = 0, factory, worker, special, clan)
  // Whether the bonuses of levels are shown as totals, or as the difference to the previous level.
  MEMBER_ENUM(LevelPreviewFormat, int32_t, abs_values = 0, delta_values)

  // A level of a building. Its `goal` is the total number of investments, including those for lower levels.
  struct BuildingMilestoneData : MilestoneData {
    int32_t soft_price = 0, hard_price = 0;  // the price of one investment
    std::vector<PriceContainer> level_up_price;
    FIELDS_AFTER(MilestoneData, soft_price, hard_price, level_up_price)
  };

  struct UnlockPrice {
    int32_t soft_price = 0, hard_price = 0;
    FIELDS(soft_price, hard_price)
  };

  struct InvestmentStageData {
    int32_t from = 0, to = INT32_MAX;
    FIELDS(from, to)
  };
  struct InvestmentsData {
    OrderedMap<std::string, InvestmentStageData> stages;
    FIELDS(stages)
  };

  struct ClientData {
    std::string preview_template;
    CustomerModelType preview_type = CustomerModelType::Preset;
    std::string unlock_greeting, worker_name, unlock_complete;
    std::string buy_building_icon_1, buy_building_icon_2;
    LevelPreviewFormat level_preview_format = LevelPreviewFormat::delta_values;
    std::string bonus_format, several_levels_change_text;
    bool use_custom_bonus = false;
    std::string custom_bonus_title, custom_bonus_description;
    int32_t sort_weight = 0;
    FIELDS(Also("preview_prefab", preview_template), preview_type, unlock_greeting, worker_name,
           unlock_complete, buy_building_icon_1, buy_building_icon_2, level_preview_format, bonus_format,
           several_levels_change_text, use_custom_bonus, custom_bonus_title, custom_bonus_description,
           sort_weight)
  };

  struct LimitRewards {
    MEMBER_ENUM(Type, int32_t, unknown = 0, daily)

    int32_t count = 0;
    Type type = Type::unknown;
    FIELDS(count, type)
  };

  std::string ident;
  int32_t first_level = 0;  // a window announces only levels of the building above `first_level`
  Type type = Type::unknown;
  ClientData client;
  std::vector<Requirement> reqs;
  InvestmentsData investments;
  std::optional<UnlockPrice> unlock_price;
  std::vector<Reward> unlock_rewards;
  OrderedMap<int32_t, BuildingMilestoneData> levels;
  FIELDS(ident, first_level, type, client, reqs, investments, unlock_price, unlock_rewards, levels)

  // Null if there is no such level.
  const BuildingMilestoneData* GetByLevel(int32_t level) const { return levels.Find(level); }
  void AfterRead() { PrepareLevels(levels); }
};

}  // namespace data
