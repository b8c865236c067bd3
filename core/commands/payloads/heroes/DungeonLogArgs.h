#pragma once

#include <string>
#include <vector>

#include "game/data/RewardType.h"
#include "game/data/Stats.h"
#include "libs/base/Records.h"

// Each step in a dungeon run's log has `args`. The step's type determines which of these records `args`
// contains. `check` is an index into RKDungeonRun::checks, and `character` is the uid of a team member.
namespace payloads {

// `args` for LogTypes::character_to_check.
struct CharacterToCheckArgs {
  int32_t check = 0;
  uint32_t character = 0;
  int32_t character_stat_value = 0, difficulty = 0;
  FIELDS(check, character, character_stat_value, difficulty)
};
// `args` for LogTypes::stat_check.
struct StatCheckArgs : CharacterToCheckArgs {
  Stats stat = Stats::none;
  FIELDS_AFTER(CharacterToCheckArgs, stat)
};
// `args` for LogTypes::throw_luck.
struct ThrowLuckArgs {
  int32_t check = 0;
  uint32_t character = 0;
  int32_t is_lucky = 0;
  FIELDS(check, character, is_lucky)
};
// `args` for LogTypes::spend_stamina.
struct SpendStaminaArgs {
  int32_t check = 0;
  uint32_t character = 0;
  int32_t character_stamina_prev = 0, is_death = 0, value = 0, base_stamina = 0;
  FIELDS(check, character, character_stamina_prev, is_death, value, base_stamina)
};

// ---- things that were found

// `args` for LogTypes::reagent_reward.
struct ReagentRewardArgs {
  int32_t check = 0;
  std::string reagent;
  int32_t value = 0;
  FIELDS(check, reagent, value)
};
struct RewardNode {
  std::string item;
  int32_t count = 0;
  RewardType type = RewardType::resource;
  OrderedMap<std::string, Json> args;  // for items: their "rarity"
  FIELDS(item, count, type, args)
};
// `args` for LogTypes::add_rewards and add_bonus_rewards.
struct AdditionalRewardArgs {
  int32_t check = 0;
  std::vector<RewardNode> nodes;
  FIELDS(check, nodes)
};
// `args` for LogTypes::increase_reagents: the reagents found thanks to a consumable.
struct IncreaseReagentsArgs {
  std::string item;
  int32_t base = 0, extra = 0;
  FIELDS(item, base, extra)
};

// ---- hazards

// `args` for LogTypes::hazard_flow.
struct HazardFlowArgs {
  OrderedMap<std::string, int32_t> hazards;
  FIELDS(hazards)
};
// `args` for LogTypes::throw_bonus_from_hazard: a character's perk has cancelled a hazard.
struct ThrowHazardArgs {
  int32_t check = 0;
  uint32_t character = 0;
  std::string perk, hazard;
  FIELDS(check, character, perk, hazard)
};
// `args` for LogTypes::consumable_bonus_from_hazard: a consumable has cancelled a hazard.
struct HazardConsumedArgs {
  std::string hazard;
  std::vector<RewardNode> nodes;
  FIELDS(hazard, nodes)
};

}  // namespace payloads
