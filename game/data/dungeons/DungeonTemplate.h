#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/MilestoneData.h"
#include "game/data/Stats.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// Loot that heroes can find during a dungeon run.
struct ReagenDropTemplateContainer {
  RewardType type = RewardType::resource;
  std::string item;
  int32_t count_min = 0, count_max = 0;
  FIELDS(type, item, count_min, count_max)

  std::string ToString() const;
};

struct RoomClientData {
  std::vector<ReagenDropTemplateContainer> base_reagent_drop;
  std::string group;  // the easy, the normal and the hard variant of a room have the same group
  std::string icon;
  Difficulty difficulty = Difficulty::easy;
  std::string map_name;
  FIELDS(base_reagent_drop, group, icon, difficulty, map_name)
};

// A room of a dungeon. Each dungeon run leads into one room. The easy, the normal and the hard variant of a
// room are separate records.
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
  // The room is unlocked when the dungeon reaches this level. 0: no level of the dungeon unlocks the room.
  int32_t openRoomDungeonLevel = 0;
};

// A skill check during a dungeon run. It tests one stat of a hero.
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
