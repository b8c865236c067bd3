#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/payloads/AnyRecord.h"
#include "core/commands/payloads/heroes/DungeonEnums.h"
#include "game/data/CharacterType.h"
#include "game/data/Reward.h"
#include "game/data/Stats.h"
#include "libs/base/Records.h"

// Reads an unknown type of a step as -1, because an error would make the whole dungeon run unreadable.
template <>
struct base::detail::CodecFor<payloads::LogTypes> {
  static const Codec& Get();
};

namespace payloads {

// A reagent that a team may find in a room.
struct RKReagentDrop {
  std::string item;
  std::vector<int32_t> amount;
  FIELDS(item, amount)
};
// A skill check in a dungeon: a character's `stat` is compared with `difficulty`. The team may find
// `reagents` there.
struct RKDungeonRunCheck {
  Stats stat = Stats::none;
  int32_t difficulty = 0;
  std::vector<RKReagentDrop> reagents;
  FIELDS(stat, difficulty, reagents)
};

// A member of a dungeon run's team, and what the run did to him.
struct RKTeamHero {
  CharacterType type = CharacterType::hero;
  uint32_t uid = 0;
  std::string class_;
  int32_t level = 0, injury = 0, stamina = 0, rest_duration = 0;
  OrderedMap<Stats, int32_t> stats;
  int32_t exp = 0;
  OrderedMap<uint32_t, RawJson> broken_gear;  // the keys are slots
  FIELDS(type, uid, class_, level, injury, stamina, rest_duration, stats, exp, broken_gear)
};
struct RKRunTeam {
  OrderedMap<uint32_t, RKTeamHero> characters;  // by uid
  FIELDS(characters)
};

struct Consumable {
  std::string ident;
  uint32_t count = 0;
  FIELDS(ident, count)
};

// What the player saw when he started the run, for the server's statistics.
struct ClientPayload {
  std::string RoomDifficult;
  std::optional<std::string> RoomResult;
  int32_t RewardResult = 0, MaxRewardResult = 0;
  std::string RoomItem;
  FIELDS(RoomDifficult, RoomResult, RewardResult, MaxRewardResult, RoomItem)
};

// One step of a dungeon run's log. The step's type determines which record `args` contains.
struct ActionLog {
  // -1: null or unknown. The player doesn't see this step.
  LogTypes type = LogTypes(-1);
  AnyRecord args;
  FIELDS(type, args)
};
struct RKDungeonLog : ActionLog {
  std::string source;
  FIELDS_AFTER(ActionLog, source)
};

// A team's run through one room of a dungeon. The server decides the whole outcome at the start.
struct RKDungeonRun {
  uint32_t ident = 0;
  DungeonRunStatus status = DungeonRunStatus::pending;
  std::vector<RKDungeonRunCheck> checks;
  RKRunTeam team;
  std::string dungeon, room;
  std::vector<Reward> rewards;
  uint32_t duration = 0;
  int32_t dungeon_exp = 0;
  std::vector<Consumable> consumables;
  std::optional<ClientPayload> client_payload;
  int32_t is_free_skip = 0;
  std::vector<RKDungeonLog> logs;
  std::vector<std::string> hazards;
  int32_t repair_count = 0;
  OrderedMap<int32_t, bool> result;  // keys: indices into `checks`; true: the check was passed
  OrderedMap<std::string, int32_t> ad_limits;
  std::optional<double> started_at;  // none until the player starts the run
  FIELDS(ident, status, checks, team, dungeon, room, rewards, duration, dungeon_exp, consumables,
         client_payload, is_free_skip, logs, hazards, repair_count, result, ad_limits, started_at)

  double endTime() const { return started_at ? *started_at + duration : 0; }
  bool IsReady(double currentTime) const { return started_at && endTime() < currentTime; }
  // The experience that each character gets, by uid.
  OrderedMap<uint32_t, int32_t> charactersExp() const;
};

}  // namespace payloads
