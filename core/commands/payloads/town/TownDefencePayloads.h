#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/town/TownEnums.h"
#include "game/data/ActionType.h"
#include "game/data/DealType.h"
#include "game/data/PriceContainer.h"
#include "game/data/dungeons/DungeonEnums.h"

// The sieges of the town, and their results.
namespace payloads {

void RegisterTownDefencePayloads(CommandList& list);

// A temporary effect of a battle, good or bad.
struct DefenceResultNode {
  double duration = 0, start_time = 0;
  BuffResult result = BuffResult::win;
  OrderedMap<ActionType, std::vector<Json>> actions;
  std::string key;
  FIELDS(duration, start_time, result, actions, key)
};
struct DefenceMetaResult {
  int32_t victory = 0;
  std::vector<DefenceResultNode> nodes;
  FIELDS(victory, nodes)
};
struct DefenceClientExtra {
  std::string difficulty_marker;  // the name of a Difficulty
  FIELDS(difficulty_marker)
};
struct TownDefenceDifficultyContainer {
  uint32_t value = 0;
  FIELDS(value)
};
// One siege.
struct TownDefenceMetaData {
  int64_t uid = 0;
  std::string status;     // the name of a DefenceStatus
  double started_at = 0;  // when this status began
  int32_t duration = 0;
  int32_t supply = 0, min_supply_to_start = 0, cap_supply = 0;
  std::string preset;
  DefenceClientExtra client_extra;
  TownDefenceDifficultyContainer difficulty;
  std::optional<DefenceMetaResult> result;
  FIELDS(uid, status, started_at, duration, supply, min_supply_to_start, cap_supply, preset, client_extra,
         difficulty, result)
};
struct RKSyncTownDefenceCommand : SyncCommand<"xclient.sync.town_defence", SyncOrder::Heroes> {
  std::optional<TownDefenceMetaData> instance;  // none: there is no siege
  FIELDS(instance)
};
struct RKRequestSyncTownDefenceCommand : Command<"xserver.sync_town_defence"> {};

// The player fights the battle himself.
struct RKStartTownBattle : Command<"xserver.start_town_battle"> {};
// The player lets the battle be decided automatically.
struct RKStartAutoBattleTownBattle : Command<"xserver.run_auto_battle_town_defence"> {};
// The outcome of a battle. `buildings`: 1 for each tower that stands, 0 for the others.
struct DefenceResult {
  OrderedMap<std::string, int32_t> buildings;
  int32_t alive_heroes = 0, alive_champions = 0;
  FIELDS(buildings, alive_heroes, alive_champions)
};
struct RKFinishTownBattle : Command<"xserver.finish_town_battle"> {
  DefenceResult result;
  FIELDS(result)
};

// The player pays to repair a building, which ends a bad effect of the siege.
struct RKCancelTownDefenceDebuff : Command<"xserver.cancel_town_defence_debuff"> {
  std::string building;
  DealType deal_type = DealType::deal_soft;
  std::vector<PriceContainer> price;
  FIELDS(building, deal_type, price)
};
// The effect of a DefenceResultNode has ended.
struct RKTownDefenceRemoveResultNode : Command<"xclient.town_defence.remove_result_node"> {
  std::string key;
  FIELDS(key)
};

struct RK_DEV_RequestTownBattle : Command<"xserver.dev_prepare_town_defence"> {
  std::optional<std::string> preset;
  std::optional<TownDefenceDifficultyContainer> difficulty;
  Difficulty difficulty_marker = Difficulty::easy;
  uint32_t prepare_time = 0, is_start_now = 0, current_supply = 0;
  std::optional<uint32_t> difficulty_index;
  FIELDS(preset, difficulty, difficulty_marker, prepare_time, is_start_now, current_supply, difficulty_index)
};

}  // namespace payloads
