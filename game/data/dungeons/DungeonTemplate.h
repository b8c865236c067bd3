#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/MilestoneData.h"
#include "game/data/Stats.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// Possible loot of a dungeon run.
struct ReagenDropTemplateContainer {
  RewardType type = RewardType::resource;
  std::string item;
  int32_t count_min = 0, count_max = 0;
  FIELDS(type, item, count_min, count_max)

  std::string ToString() const;
};

struct RoomClientData {
  std::vector<ReagenDropTemplateContainer> base_reagent_drop;
  std::string group;  // the same for the easy, normal and hard variant of a room
  std::string icon;
  Difficulty difficulty = Difficulty::easy;
  std::string map_name;
  FIELDS(base_reagent_drop, group, icon, difficulty, map_name)
};

// A room of a dungeon, into which a run leads. Its easy, normal and hard variant are separate records.
struct DungeonRoomTemplate {
  RoomClientData client;
  int32_t rest_duration = 0;
  int32_t character_exp = 0;
  std::optional<int32_t> cooldown;
  int32_t dungeon_exp = 0;
  int32_t min_char_level = 0;
  LockStatus status = LockStatus::open;  // the initial status
  std::vector<Reward> supply_rewards;
  RoomType type = RoomType::simple;
  FIELDS(client, rest_duration, character_exp, cooldown, dungeon_exp, min_char_level, status, supply_rewards,
         type)

  std::string roomName, dungeonName;
  // The dungeon's level that unlocks the room. 0: no level does.
  int32_t openRoomDungeonLevel = 0;
};

// A test of one of a hero's stats during a dungeon run.
struct DungeonCheckTemplate {
  int32_t difficulty = 0;
  Stats stat = Stats::none;
  FIELDS(difficulty, stat)
};

// A ruin to which heroes are sent for loot.
struct DungeonTemplate : LibraryEntry {
  struct Metadata {
    // The dungeons that this dungeon unlocks, each with the level that this dungeon must reach first.
    OrderedMap<std::string, int32_t> dungeonsToUnlock;
  };

  float tier = 0;
  OrderedMap<int32_t, MilestoneData> levels;
  std::vector<Requirement> reqs;
  OrderedMap<std::string, DungeonRoomTemplate> rooms;
  OrderedMap<std::string, int32_t> reagent_modifiers;
  FIELDS(tier, levels, reqs, rooms, reagent_modifiers)

  Metadata metadata;
  // Null if there is no such level.
  const MilestoneData* GetByLevel(int32_t level) const { return levels.Find(level); }
  void AfterRead();
};

}  // namespace data
