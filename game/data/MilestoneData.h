#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/ActionType.h"
#include "game/data/ModFunction.h"
#include "game/data/Reward.h"

namespace data {

// A change to a character, building or other object when it reaches a level.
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

// The arguments of ActionType::add_amount_modifier, which changes the prices for some kinds of customers.
// Only the server carries it out.
struct AmountModifierArgs {
  std::string ident;
  std::vector<std::string> types;  // the kinds of customers affected
  FIELDS(ident, types)
};

// What happens when a level is reached, a talent is learned or a siege is won: the arguments of each action,
// by the action's type.
using Actions = OrderedMap<ActionType, std::vector<Json>>;
std::vector<SpawnBuffArgs> SpawnedBuffs(const Actions& actions);

// A level of the player, or of a worker, hero, building, blueprint or dungeon.
struct MilestoneData {
  int32_t goal = 0;  // the experience needed to rise from the previous level to this one
  // The names of the records that say how the level is shown: for a blueprint, and for a dungeon.
  std::string milestone_info, level_info;
  Actions actions;
  OrderedMap<ModFunction, std::vector<UpdateSelfTemplate>> update_self;
  std::vector<Reward> rewards;
  std::vector<Requirement> reqs;
  FIELDS(goal, milestone_info, level_info, actions, update_self, rewards, reqs)

  int32_t levelNum = 0;  // the level's key in its table
  // Called once after reading the data. Throws if the level has a buff that can't be read.
  void Prepare(int32_t level);
};

template <std::derived_from<MilestoneData> Level>
void PrepareLevels(OrderedMap<int32_t, Level>& levels) {
  for (auto& [number, level] : levels) level.Prepare(number);
}

}  // namespace data
