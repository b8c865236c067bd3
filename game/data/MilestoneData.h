#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/ActionType.h"
#include "game/data/ModFunction.h"
#include "game/data/Reward.h"

namespace data {

// A change of the character or object that reaches a level.
struct UpdateSelfTemplate {
  OrderedMap<std::string, std::string> args;
  int32_t value = 0;
  FIELDS(args, value)
};

// The arguments of ActionType::spawn_buff.
struct SpawnBuffArgs {
  std::string ident;
  std::optional<std::vector<int32_t>> value;  // nullopt: the values in the buff's data
  FIELDS(ident, value)
};

// The arguments of ActionType::add_amount_modifier. The action itself is handled by the server.
struct AmountModifierArgs {
  std::string ident;
  std::vector<std::string> types;  // the kinds of customers
  FIELDS(ident, types)
};

// What happens on reaching a level, a talent or a victory: the arguments of each action, by its type.
using Actions = OrderedMap<ActionType, std::vector<Json>>;
std::vector<SpawnBuffArgs> SpawnedBuffs(const Actions& actions);

// A level of a player, worker, hero, blueprint or dungeon: its requirements, and what it changes and gives.
struct MilestoneData {
  int32_t goal = 0;                        // the experience needed after the previous level
  std::string milestone_info, level_info;  // names of records that say how the level is shown
  Actions actions;
  OrderedMap<ModFunction, std::vector<UpdateSelfTemplate>> update_self;
  std::vector<Reward> rewards;
  std::vector<Requirement> reqs;
  FIELDS(goal, milestone_info, level_info, actions, update_self, rewards, reqs)

  int32_t levelNum = 0;  // the level's key in its table
  // Called once after reading the data. Throws if a buff can't be read, so that the error doesn't appear only
  // when the level is reached.
  void Prepare(int32_t level);
};

template <std::derived_from<MilestoneData> Level>
void PrepareLevels(OrderedMap<int32_t, Level>& levels) {
  for (auto& [number, level] : levels) level.Prepare(number);
}

}  // namespace data
