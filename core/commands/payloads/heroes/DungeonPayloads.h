#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/commands/payloads/PaidCommand.h"
#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "game/data/DealType.h"
#include "game/data/dungeons/DungeonEnums.h"

// The dungeons, the runs in them, and gear that breaks there. A number called `ident` is the id of a run.
namespace payloads {

void RegisterDungeonPayloads(CommandList& list);

// ---- dungeons

struct RKDungeonRoom {
  LockStatus status = LockStatus::open;
  std::optional<bool> favorite;
  FIELDS(status, favorite)
};
struct RKDungeon {
  std::string ident;
  int32_t level = 0;
  OrderedMap<std::string, RKDungeonRoom> rooms;
  int32_t exp = 0;
  LockStatus status = LockStatus::open;
  FIELDS(ident, level, rooms, exp, status)
};
struct RKSyncDungeonsCommand : SyncCommand<"xclient.sync.dungeons", SyncOrder::System> {
  OrderedMap<std::string, RKDungeon> data;
  FIELDS(data)
};
struct RKDungeonFavoriteToggleCommand : Command<"xserver.dungeon_favorite_toggle"> {
  std::string ident, room;
  FIELDS(ident, room)
};

// ---- dungeon runs

struct RKSyncDungeonRunCommand : SyncCommand<"xclient.sync.dungeon_runs", SyncOrder::DungeonRuns> {
  OrderedMap<uint32_t, RKDungeonRun> data;
  FIELDS(data)
};
struct RKBuyDungeonSlotCommand : Command<"xserver.dungeon_run_buy_slot"> {
  DealType deal_type = DealType::deal_soft;
  FIELDS(deal_type)
};
// The server offers the player a new run.
struct RKDungeonRunNewCommand : Command<"xclient.dungeons.run.new"> {
  RKDungeonRun data;
  FIELDS(data)
};
// The player sends a team into the dungeon.
struct RKStartDungeonRunCommand : Command<"xserver.start_dungeon_run"> {
  struct Character {
    CharacterType type = CharacterType::hero;
    uint32_t uid = 0;
    std::vector<int32_t> checks;  // indices of the run's skill checks that this character has to pass
    FIELDS(type, uid, checks)
  };

  uint32_t ident = 0;
  std::vector<Character> team;
  std::optional<std::vector<std::string>> consumable;
  std::optional<ClientPayload> client_payload;
  FIELDS(ident, team, consumable, client_payload)

  void AddConsumable(std::string item);
  // Removes only the first consumable of this name.
  void RemoveConsumable(std::string_view item);
};
// The server confirms that the run has started.
struct RKDungeonRunStartedCommand : Command<"xclient.dungeons.run.start"> {
  RKDungeonRun data;
  FIELDS(data)
};
// The player pays to shorten a run.
struct RKSkipRunCommand : PaidCommand<"xserver.skip_time_on_dungeon_run"> {
  uint32_t ident = 0;
  DealType dealType = DealType::deal_soft;
  FIELDS(ident, dealType)
};
// A run has become shorter.
struct RKDungeonRunSkipTimeCommand : Command<"xclient.dungeons.run_skip_time"> {
  uint32_t id = 0;
  double started_at = 0;
  uint32_t duration = 0;
  FIELDS(id, started_at, duration)
};
struct RKFinishDungeonRunCommand : Command<"xserver.finish_dungeon_run"> {
  uint32_t ident = 0;
  FIELDS(ident)
};

// ---- broken gear

struct RKRepairBrokenGearCommand : Command<"xserver.repair_broken_gear"> {
  uint32_t ident = 0, character_id = 0, slot = 0;
  FIELDS(ident, character_id, slot)
};
struct RKRepairBrokenGearAllCommand : Command<"xserver.repair_broken_gear_all"> {
  uint32_t ident = 0;
  FIELDS(ident)
};
// The player tries a free repair, which may fail.
struct RKTryRepairBrokenGearFreeCommand : Command<"xserver.try_repair_broken_gear_free"> {
  uint32_t ident = 0, character_id = 0, slot = 0;
  FIELDS(ident, character_id, slot)
};
// The result of a free repair.
struct RKGearFreeRepairedCommand : Command<"xclient.dungeons.gear_repair"> {
  uint32_t ident = 0, character_id = 0, slot = 0;
  bool result = false;
  FIELDS(ident, character_id, slot, result)
};

// ---- commands within the client

// Starts an offered run without a consumable.
struct RKDungeonRunStartRandomCommand : Command<"inner.dungeons.start_random_run"> {
  uint32_t runId = 0;
  std::vector<RKStartDungeonRunCommand::Character> data;
};

struct CharacterShortInfo {
  CharacterType type = CharacterType::hero;
  uint32_t uid = 0;
};
// These characters take part in a run, which ends at `runEndAt`.
struct CharacterRunStartedCommand : Command<"inner.dungeon.start_character_run"> {
  std::vector<CharacterShortInfo> characters;
  double runStartTime = 0, runEndAt = 0;
  uint32_t runId = 0;

  static CharacterRunStartedCommand From(const RKDungeonRun& run);
  // For a run that the server hasn't confirmed yet. `runId` is 0, and `runEndAt` is in the far future.
  static CharacterRunStartedCommand From(const std::vector<RKStartDungeonRunCommand::Character>& team,
                                         double serverTime);
};
struct CharacterRunTimeUpdatedCommand : Command<"inner.dungeon.update_character_run"> {
  uint32_t runId = 0;
  double runStartTime = 0, runEndTime = 0;

  static CharacterRunTimeUpdatedCommand From(const RKDungeonRun& run);
};

// ---- for developers

struct RK_Dev_AddDungeonExp : Command<"xserver.dev_gain_dungeon_exp"> {
  std::string dungeon;
  int32_t value = 0;
  FIELDS(dungeon, value)
};
struct RK_Dev_DungeonRunConfigureCommand : Command<"xserver.dev_dungeon_run_configure"> {
  uint32_t ident = 0;
  float break_gear = 0, luck = 0;
  FIELDS(ident, break_gear, luck)
};
struct RK_Dev_ResetDungeonRun : Command<"xserver.dev_reset_dungeons_run"> {};

}  // namespace payloads
