#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "game/data/PriceContainer.h"
#include "game/data/Reward.h"
#include "game/data/games/Segment.h"

// The run: a game in which a team of heroes travels along a road and fights by itself.
namespace payloads {

void RegisterRunGamePayloads(CommandList& list);

// ---- the team on the road; these requests go to BackName::Runner

// When a hero last used an ability, and after how many seconds he can use it again.
struct HeroAbilityTimeData {
  double started_at = 0;
  float cooldown = 0;
  FIELDS(started_at, cooldown)
};
struct RKRunGameInitRunSessionCommand : Command<"xserver.init_run_session"> {};
struct RKRunGameInitedCommand : Command<"xclient.runner.init"> {
  struct RKFastTravelData {
    float buff = 0;
    FIELDS(buff)
  };

  std::vector<uint32_t> team;
  OrderedMap<uint32_t, OrderedMap<std::string, HeroAbilityTimeData>> abilities;  // by hero and ability
  uint32_t segments_passed = 0;
  int32_t fast_travel_charge = 0;
  RKFastTravelData fast_travel_data;
  FIELDS(team, abilities, segments_passed, fast_travel_charge, fast_travel_data)
};
// The part of the road where the team is, and the parts that follow.
struct RKRunGameSegmentCommand : Command<"xclient.runner.segment"> {
  Segment current;
  std::vector<Segment> order;
  FIELDS(current, order)
};

struct RKRunGameStartEncounterCommand : Command<"xserver.start_encounter"> {
  uint32_t is_boss = 0;
  FIELDS(is_boss)
};
struct RKRunGameFinishEncounterCommand : Command<"xserver.finish_encounter"> {
  uint32_t result = 0;                   // 1: the heroes won
  std::vector<uint32_t> killed_enemies;  // indices in the encounter's list of enemies
  int32_t in_fast_travel_mode = 0;
  uint32_t characters_died = 0;
  FIELDS(result, killed_enemies, in_fast_travel_mode, characters_died)
};
struct RKRunGameUseAbility : Command<"xserver.use_ability"> {
  uint32_t hero_id = 0;
  std::string ability;
  FIELDS(hero_id, ability)
};

struct RKRunGameChangePartyCommand : Command<"xserver.change_party"> {
  std::vector<uint32_t> team;
  FIELDS(team)
};
struct RKRunGamePartyChangedCommand : Command<"xclient.runner.party_changed"> {
  std::vector<uint32_t> team;
  FIELDS(team)
};
struct RKRunGamePartyChangedErrorCommand : Command<"xclient.runner.party_changed_error"> {
  std::string msg;
  FIELDS(msg)
};

struct RKStartFastTravelCommand : Command<"xserver.start_fast_travel"> {};
struct RKFinishFastTravelCommand : Command<"xserver.finish_fast_travel"> {};

// ---- progress and rewards; these requests go to BackName::Game

// How far the team has come on its way to an outpost.
struct RKOutpostProgress {
  bool complete = false;
  Requirement req;
  int32_t current = 0;
  std::vector<Reward> rewards;
  bool claimed = false;
  FIELDS(complete, req, current, rewards, claimed)
};
// What the team has earned and done while the player was away.
struct RKOfflineStash {
  std::vector<Reward> rewards;
  int32_t hero_exp = 0, count = 0;
  FIELDS(rewards, hero_exp, count)
};
struct RKOfflineStats {
  int32_t count = 0, max_position = 0, success = 0;
  double time_pass = 0;
  FIELDS(count, max_position, success, time_pass)
};
struct RKFastTravel {
  std::vector<PriceContainer> current_price;
  int32_t encounters_count = 0, count = 0;
  float current_buff = 0;
  FIELDS(current_price, encounters_count, count, current_buff)
};
struct RKRunGameSyncMetaCommand : SyncCommand<"xclient.sync.runner.meta", SyncOrder::General> {
  OrderedMap<std::string, RKOutpostProgress> progress;  // key: the outpost's id
  std::vector<Reward> stash;
  std::optional<RKOfflineStash> offline_stash;
  std::optional<RKOfflineStats> offline_stats;
  std::vector<Reward> offline_ad_rewards;
  std::optional<RKFastTravel> fast_travel;
  int32_t encounters_finish = 0, segments_finish = 0;
  FIELDS(progress, stash, offline_stash, offline_stats, offline_ad_rewards, fast_travel, encounters_finish,
         segments_finish)
};

struct RKRunnerGameMetaUpdateProgress : Command<"xclient.runner.meta.update_progress"> {
  OrderedMap<std::string, RKOutpostProgress> progress;
  FIELDS(progress)
};
// The player has received the rewards for reaching the outpost `id`.
struct RKRunnerGameMetaProgressionClaim : Command<"xclient.runner.progression_claim"> {
  std::string id;
  FIELDS(id)
};
struct RKRunGameRewardsStash : Command<"xclient.runner.rewards_stash"> {
  std::vector<Reward> data;
  FIELDS(data)
};
struct RKRunGameClaimStashCommand : Command<"xserver.runner_claim_stash"> {};

struct RKRunGameOfflineStashCommand : Command<"xclient.runner.meta_offline_stash"> {
  std::optional<RKOfflineStash> offline_stash;
  FIELDS(offline_stash)
};
struct RKRunGameClearOfflineStashCommand : Command<"xserver.runner_clear_offline_stash"> {};
struct RKRunGameOfflineStatsMetaCommand : Command<"xclient.runner.meta_offline_stats"> {
  std::optional<RKOfflineStats> offline_stats;
  FIELDS(offline_stats)
};
struct RKUpdateAdRewardsCommand : Command<"xclient.runner.meta_offline_ad_rewards"> {
  std::vector<Reward> offline_ad_rewards;
  FIELDS(offline_ad_rewards)
};

struct RKTryBuyFastTravelCommand : Command<"xserver.runner_try_buy_fast_travel"> {};
struct RKRunUpdateFastTravelCommand : Command<"xclient.runner.update_fast_travel"> {
  std::optional<RKFastTravel> fast_travel;
  FIELDS(fast_travel)
};

// ---- for developers

struct RK_Dev_RunGameReset : Command<"xserver.runner_reset"> {};
struct RK_Dev_RunGameSetPosition : Command<"xserver.dev_runner_set_position"> {
  std::optional<uint32_t> segment, encounter, no_sync;
  FIELDS(segment, encounter, no_sync)
};
struct RK_Dev_RunnerSetGlobalProgress : Command<"xserver.dev_runner_set_progress"> {
  std::string ident;
  uint32_t value = 0;
  FIELDS(ident, value)
};
struct RK_DEV_RunGameOfflineModeSimulateCommand : Command<"xserver.dev_runner_offline"> {
  int32_t pass = 0;  // seconds of absence to simulate
  std::optional<int32_t> team_power;
  FIELDS(pass, team_power)
};

}  // namespace payloads
