#pragma once

#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/games/WagonEnums.h"
#include "game/data/Reward.h"

// The wagon: an event in which the player serves customers against the clock and spends the stars that he
// earns. Each game is an instance with its own key.
namespace payloads {

void RegisterWagonPayloads(CommandList& list);

// ---- the event; these requests go to BackName::Game

struct WagonStoreItem {
  std::vector<Reward> rewards;
  WagonStoreStatus status = WagonStoreStatus::ready;
  int32_t star_price = 0;
  FIELDS(rewards, status, star_price)
};
// How often the player may buy extra time, how many seconds he gets, and how often he has already done so.
struct ExtraTimeData {
  int32_t limit = 0, value = 0, current = 0;
  FIELDS(limit, value, current)
};
struct RKSyncWagonGameCommand : SyncCommand<"xclient.sync.wagon_game", SyncOrder::General> {
  int64_t id = 0;
  int32_t current_stars = 0;
  bool initialized = false;
  double started_at = 0;
  std::vector<WagonStoreItem> store;
  ExtraTimeData extra_time;
  int32_t extra_time_current_match = 0;
  std::string instance_key;
  WagonInstanceStatus instance_status = WagonInstanceStatus::pending;
  FIELDS(id, current_stars, initialized, started_at, store, extra_time, extra_time_current_match,
         instance_key, instance_status)
};
// The server offers the event.
struct RKWagonAvailableCommand : Command<"xclient.wagon_game.available"> {};
// The client starts the event.
struct RKWagonTryStartEventCommand : Command<"xserver.wagon_game_try_start_event"> {};
// The server ends the event.
struct RKWagonGameDestroyCommand : Command<"xclient.wagon_game.destroy"> {};

// Asks the server to create a wagon game.
struct RKWagonGamePrepareGameInstanceCommand : Command<"xserver.prepare_wagon_game_instance"> {};
// The server has created the wagon game `instance_key`.
struct RKWagonGameInitInstanceCommand : Command<"xclient.wagon_game.instance_initialize"> {
  std::string instance_key, difficulty_stage;
  WagonInstanceStatus instance_status = WagonInstanceStatus::pending;
  FIELDS(instance_key, difficulty_stage, instance_status)
};
struct RKWagonGameUpdateCommand : Command<"xclient.wagon_game.update"> {
  std::string instance_key;
  WagonInstanceStatus instance_status = WagonInstanceStatus::pending;
  ExtraTimeData extra_time;
  FIELDS(instance_key, instance_status, extra_time)
};
// The server has rated the game that was played.
struct RKWagonGameFinishInstanceCommand : Command<"xclient.wagon_game.instance_finish"> {
  int32_t current_stars = 0;
  std::string instance_key;
  WagonInstanceStatus instance_status = WagonInstanceStatus::pending;
  FIELDS(current_stars, instance_key, instance_status)
};
// Closes the wagon game after its end.
struct RKWagonGameFinalizeInstanceCommand : Command<"xserver.wagon_game_instance_finalize"> {};

struct RKWagonGameTryBuyExtraTimeCommand : Command<"xserver.try_extra_time_wagon_game"> {};
// Buys offers of the event's store. `lots` are their indices.
struct RKWagonGameBuyStoreLotsCommand : Command<"xserver.buy_lots_wagon_game_store"> {
  std::vector<int32_t> lots;
  FIELDS(lots)
};
struct RKWagonGameBuyStoreLotCommand : Command<"xserver.buy_lot_wagon_game_store"> {
  int32_t lot = 0;
  FIELDS(lot)
};

// ---- a single game; these requests go to BackName::WagonGame

struct WagonEntityConfig {
  std::string ident;
  std::vector<int32_t> position;  // column, row, number of quarter turns
  FIELDS(ident, position)
};
struct WagonLevelConfig {
  struct Gameplay {
    std::vector<int32_t> score_range;  // the score needed for each star
    FIELDS(score_range)
  };

  std::vector<WagonEntityConfig> workbenches, dispensers, shelves, obstacles, trash_bins;
  std::vector<int32_t> player_start_position;
  Gameplay gameplay;
  int32_t is_tutorial = 0;
  FIELDS(workbenches, dispensers, shelves, obstacles, trash_bins, player_start_position, gameplay,
         is_tutorial)

  int32_t GetScoreStarsByScore(int32_t gameScore) const;
};
struct RKWagonInitGameCommand : Command<"xserver.init_game"> {
  std::string key;
  bool is_retry = false;
  FIELDS(key, is_retry)
};
// The answer to RKWagonInitGameCommand: the level and its rules.
struct WagonSessionConfig : Command<"xclient.wagon_game.init"> {
  // Until `stage` percent of his waiting time are over, a customer gives `koef` percent of the full score.
  struct ScoreKoef {
    int32_t stage = 0, koef = 0;
    FIELDS(stage, koef)
  };
  struct Config {
    float player_speed = 0, customer_speed = 0;
    float order_delay = 0;  // seconds until a customer begins to lose patience
    // A customer who gets one of several products waits longer, by this percentage of his full waiting time.
    int32_t bonus_duration_per_product = 0;
    std::vector<ScoreKoef> score_tips_coef;
    float duration = 0;
    FIELDS(player_speed, customer_speed, order_delay, bonus_duration_per_product, score_tips_coef, duration)
  };

  uint32_t id = 0;
  std::string level;
  float spawn_tick = 0;
  std::string key;
  Config config;
  float duration = 0;
  WagonLevelConfig level_data;
  FIELDS(id, level, spawn_tick, key, config, duration, level_data)

  // `stageSpend` is the part of a customer's waiting time that is over, from 0 to 1. Returns the index of the
  // element of score_tips_coef for this value, or -1 if score_tips_coef is empty.
  int32_t GetKoefIndex(float stageSpend) const;
  // Sets `koefIndex` to the result of GetKoefIndex, and returns that element's `koef`: the percentage of the
  // full score that the customer gives. 0 if there are no elements.
  int32_t GetScoreKoef(float stageSpend, int32_t& koefIndex) const;
};
struct RKWagonGameRunCommand : Command<"xserver.run_game"> {
  std::string key;
  FIELDS(key)
};

// The client asks for the next customer.
struct RKWagonGameTickSpawnCommand : Command<"xserver.tick_spawn"> {
  std::string key;
  float time = 0;
  FIELDS(key, time)
};
// Sets how many seconds the client waits between two requests for a customer.
struct RKWagonGameSetTickCommand : Command<"xclient.wagon_game.spawn_tick"> {
  float value = 0;
  FIELDS(value)
};
// The server sends a customer.
struct RKWagonGameSpawnCustomerCommand : Command<"xclient.spawn_customer"> {
  uint32_t uid = 0;
  std::string ident;
  std::vector<std::string> products;
  int32_t bonus_score = 0;
  float order_delay = 0, wait_time = 0, speed_koef = 0;
  int32_t in_hurry = 0;
  FIELDS(uid, ident, products, bonus_score, order_delay, wait_time, speed_koef, in_hurry)
};
// A customer has got a product after waiting for `time` seconds.
struct RKWagonGameDealCompleteCommand : Command<"xserver.deal_complete"> {
  struct Data {
    uint32_t uid = 0;
    std::string product;
    float time = 0;
    FIELDS(uid, product, time)
  };
  Data customer;
  std::string key;
  FIELDS(customer, key)
};
// A customer has left after waiting for `time` seconds.
struct RKWagonGameCustomerLeaveCommand : Command<"xserver.customer_leave"> {
  struct Data {
    uint32_t uid = 0;
    float time = 0;
    FIELDS(uid, time)
  };
  std::string key;
  Data customer;
  FIELDS(key, customer)
};
struct RKWagonGameFinishGameCommand : Command<"xserver.finish_game"> {
  std::string key;
  int32_t stars = 0;
  FIELDS(key, stars)
};

// ---- for developers

struct RK_Dev_WagonGameGetAllLevelCommand : Command<"xserver.dev_wagon_gel_all_level"> {};
struct RK_Dev_WagonGameLevelListCommand : Command<"xclient.wagon_game_level_list"> {
  std::vector<std::string> data;
  FIELDS(data)
};
struct RK_Dev_WagonGamePrepareDebugGameInstanceCommand : Command<"xserver.dev_prepare_wagon_game_instance"> {
  std::string level;
  FIELDS(level)
};
struct RK_Dev_WagonGameFinishInstanceCommand : Command<"xserver.dev_wagon_game_finish_instance"> {
  int32_t stars = 0;
  FIELDS(stars)
};
struct RK_Dev_WagonGameTestEventCommand : Command<"xserver.dev_wagon_game_test_event"> {};

}  // namespace payloads
