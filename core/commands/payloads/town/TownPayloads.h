#pragma once

#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/LongAsText.h"
#include "core/commands/payloads/town/TownEnums.h"
#include "game/data/DealType.h"
#include "game/data/PriceContainer.h"

// The buildings of the town. The player and his guild invest in these buildings.
namespace payloads {

void RegisterTownPayloads(CommandList& list);

struct RKTownBuildingData {
  MEMBER_ENUM(Status, int32_t, disable = 0, active)
  struct DiscountInterval {
    int32_t discount_persent = 0, from = 0;
    FIELDS(discount_persent, from)
  };

  std::string ident, type;
  int32_t investments = 0;        // how often the player has invested
  LongAsText investments_value;   // how much the player has invested
  int32_t outer_investments = 0;  // how often other members of the player's guild have invested
  int32_t level = 0;
  BuildingFlag flags = {};
  std::vector<PriceContainer> level_up_price;
  OrderedMap<int32_t, DiscountInterval> discount_interval;
  FIELDS(ident, type, investments, investments_value, outer_investments, level, flags, level_up_price,
         discount_interval)

  std::string ToString() const;
};
struct RKGameSyncTownCommand : SyncCommand<"xclient.sync.town", SyncOrder::Town> {
  OrderedMap<std::string, RKTownBuildingData> data;
  FIELDS(data)

  std::string ToString() const;
};
struct RKInvestTownCommand : Command<"xserver.invest_town"> {
  std::string building;
  int32_t count = 0;
  DealType deal_type = DealType::deal_soft;
  FIELDS(building, count, deal_type)
};
struct RKUnlockBuildingCommand : Command<"xserver.unlock_building"> {
  std::string building;
  DealType deal_type = DealType::deal_soft;
  FIELDS(building, deal_type)
};
struct RKLevelUpBuildingCommand : Command<"xserver.level_up_building"> {
  std::string building;
  FIELDS(building)
};
// Other members of the guild have invested in a building.
struct RKTownOuterInvestmentsUpdatedCommand : Command<"xclient.town.outer_investments"> {
  struct Data {
    std::string building_ident;
    int32_t outer_investments_total = 0;
    FIELDS(building_ident, outer_investments_total)
  };
  Data data;
  FIELDS(data)
};

}  // namespace payloads
