#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/ActionType.h"
#include "game/data/ModFunction.h"
#include "game/data/Reward.h"

namespace data {

// Something that a level changes in the one who reaches it.
struct UpdateSelfTemplate {
  OrderedMap<std::string, std::string> args;
  int32_t value = 0;
  FIELDS(args, value)
};

// The arguments of ActionType::spawn_buff.
struct SpawnBuffArgs {
  std::string ident;
  std::optional<std::vector<int32_t>> value;  // none: as the buff's own data says
  FIELDS(ident, value)
};

// The arguments of ActionType::add_amount_modifier; only the server acts on it.
struct AmountModifierArgs {
  std::string ident;
  std::vector<std::string> types;  // the kinds of customers
  FIELDS(ident, types)
};

// What happens when a level, a talent or a victory is reached: the arguments of each action, by its kind.
using Actions = OrderedMap<ActionType, std::vector<Json>>;
std::vector<SpawnBuffArgs> SpawnedBuffs(const Actions& actions);

// One level of a player, worker, hero, blueprint or dungeon: what it takes to reach it, and what it brings.
struct MilestoneData {
  int32_t goal = 0;                        // experience, counted from the level below
  std::string milestone_info, level_info;  // how it is shown
  Actions actions;
  OrderedMap<ModFunction, std::vector<UpdateSelfTemplate>> update_self;
  std::vector<Reward> rewards;
  std::vector<Requirement> reqs;
  FIELDS(goal, milestone_info, level_info, actions, update_self, rewards, reqs)

  int32_t levelNum = 0;  // the key under which the level stands
  // Called once by the code that reads the data. Buffs that can't be read raise an error here, not at the
  // level-up.
  void Prepare(int32_t level);
};

template <std::derived_from<MilestoneData> Level>
void PrepareLevels(OrderedMap<int32_t, Level>& levels) {
  for (auto& [number, level] : levels) level.Prepare(number);
}

}  // namespace data
