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

// What ActionType::spawn_buff is about.
struct SpawnBuffArgs {
  std::string ident;
  std::optional<std::vector<int32_t>> value;  // none: as the buff's own data says
  FIELDS(ident, value)
};

// One level of a player, worker, hero, blueprint or dungeon: what it takes to reach it, and what it brings.
struct MilestoneData {
  int32_t goal = 0;                                   // experience, counted from the level below
  std::string milestone_info, level_info;             // how it is shown
  OrderedMap<ActionType, std::vector<Json>> actions;  // FromJson<SpawnBuffArgs>(actions[…][0])
  OrderedMap<ModFunction, std::vector<UpdateSelfTemplate>> update_self;
  std::vector<Reward> rewards;
  std::vector<Requirement> reqs;
  FIELDS(goal, milestone_info, level_info, actions, update_self, rewards, reqs)

  int32_t levelNum = 0;  // the key under which the level stands; whoever reads the data sets it
};

}  // namespace data
