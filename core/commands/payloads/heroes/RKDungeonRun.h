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

// A name that this client doesn't know reads as -1: one step that it can't show mustn't spoil a whole sync.
template <>
struct base::detail::CodecFor<payloads::LogTypes> {
  static const Codec& Get();
};

namespace payloads {

// A test of one stat that a team meets in a room, and what may be found there.
struct RKReagentDrop {
  std::string item;
  std::vector<int32_t> amount;
  FIELDS(item, amount)
};
struct RKDungeonRunCheck {
  Stats stat = Stats::none;
  int32_t difficulty = 0;
  std::vector<RKReagentDrop> reagents;
  FIELDS(stat, difficulty, reagents)
};

// A character on a run, and how it went for him.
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

// What the player was shown before the start, for the server's statistics.
struct ClientPayload {
  std::string RoomDifficult;
  std::optional<std::string> RoomResult;  // none yet
  int32_t RewardResult = 0, MaxRewardResult = 0;
  std::string RoomItem;
  FIELDS(RoomDifficult, RoomResult, RewardResult, MaxRewardResult, RoomItem)
};

// One step of what happened on a run. Whoever plays it knows the form of its arguments.
struct ActionLog {
  LogTypes type = LogTypes(-1);  // a step that is null or unknown isn't shown
  AnyRecord args;
  FIELDS(type, args)
};
struct RKDungeonLog : ActionLog {
  std::string source;
  FIELDS_AFTER(ActionLog, source)
};

// A team's trip into one room of a dungeon. The server decides all of it at the start.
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
  OrderedMap<int32_t, bool> result;  // of each check, by its index
  OrderedMap<std::string, int32_t> ad_limits;
  std::optional<double> started_at;  // none while it is only offered
  FIELDS(ident, status, checks, team, dungeon, room, rewards, duration, dungeon_exp, consumables,
         client_payload, is_free_skip, logs, hazards, repair_count, result, ad_limits, started_at)

  double endTime() const { return started_at ? *started_at + duration : 0; }
  bool IsReady(double currentTime) const { return started_at && endTime() < currentTime; }
  // The experience that each character gets, by uid.
  OrderedMap<uint32_t, int32_t> charactersExp() const;
};

}  // namespace payloads
