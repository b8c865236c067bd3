#pragma once

#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/quests/QuestPayloads.h"
#include "core/commands/payloads/quests/RewardProgrammeEnums.h"

// The battle pass: a number of days, each with quests, a free reward and a premium reward.
namespace payloads {

void RegisterBattlePassPayloads(CommandList& list);

// What the player can see of a day's quest before the day begins.
struct BattlePassQuestData {
  std::string ident;
  QuestData::ClientData client;
  std::vector<QuestObjective> objectives;
  FIELDS(ident, client, objectives)
};
struct RKFinalReaward {
  std::vector<Reward> free_rewards, premium_rewards;
  bool is_free_claim = false, is_premium_claim = false;
  FIELDS(free_rewards, premium_rewards, is_free_claim, is_premium_claim)
};
struct RKBattlePass {
  using RKBattlePassStatus = payloads::RKBattlePassStatus;
  struct RKBattlePassDay {
    int32_t current = 0, goal = 0;  // coins that the player has and needs
    std::vector<Reward> free_rewards, premium_rewards;
    bool is_complete = false, is_free_claim = false, is_premium_claim = false;
    std::vector<std::string> quests;
    double finished_at = 0, started_at = 0;
    OrderedMap<std::string, BattlePassQuestData> quests_meta;
    FIELDS(current, goal, free_rewards, premium_rewards, is_complete, is_free_claim, is_premium_claim, quests,
           finished_at, started_at, quests_meta)
  };

  OrderedMap<std::string, int32_t> linked_offers;  // keys: the ids of offers
  int32_t current_day = 0;                         // the first day is 1
  int32_t duration = 0;                            // in days
  uint32_t id = 0;
  bool is_premium = false;
  double started_at = 0;
  RKFinalReaward final_rewards;
  RKBattlePassStatus status = RKBattlePassStatus::finished;
  OrderedMap<std::string, RKBattlePassDay> days;  // by their numbers
  FIELDS(linked_offers, current_day, duration, id, is_premium, started_at, final_rewards, status, days)
};
struct RKSyncBattlePassCommand : SyncCommand<"xclient.sync.battle_pass", SyncOrder::BattlePass> {
  OrderedMap<std::string, RKBattlePass> data;  // by id
  FIELDS(data)
};

// Asks the server to begin the next day of a battle pass.
struct RKBattlePassTryNewDay : Command<"xserver.battle_pass_try_new_day"> {
  uint32_t ident = 0;
  FIELDS(ident)
};
// A new day of a battle pass begins.
struct RKBattlePassNewDay : Command<"xclient.battle_pass.new_day"> {
  RKBattlePass::RKBattlePassDay data;
  int32_t value = 0;  // the day's number
  uint32_t battle_pass_id = 0;
  FIELDS(data, value, battle_pass_id)
};
struct RKBattlePassClaimDayReward : Command<"xserver.battle_pass_claim_day"> {
  using RewardGroup = BattlePassRewardGroup;

  uint32_t ident = 0;
  int32_t day = 0;
  RewardGroup claim_type = RewardGroup::free;
  FIELDS(ident, day, claim_type)
};
struct RKBattlePassClaimMainReward : Command<"xserver.battle_pass_claim_final"> {
  uint32_t ident = 0;
  BattlePassRewardGroup claim_type = BattlePassRewardGroup::free;
  FIELDS(ident, claim_type)
};
// The player is about to buy this day of the battle pass.
struct RKBattlePassRequestDailyOffer : Command<"xserver.battle_pass_request_daily_offer"> {
  std::string ident, day;
  FIELDS(ident, day)
};

// ---- for developers

struct RK_Dev_BattlePassCompleteQuests : Command<"xserver.dev_quest_set_objs_completed"> {
  std::string quest_id;
  FIELDS(quest_id)
};
struct RK_Dev_BattlePassReset : Command<"xserver.dev_battle_pass_reset"> {};
struct RK_Dev_BattlePassSetPremium : Command<"xserver.dev_battle_pass_premium_buy"> {};
struct RK_Dev_BattlePassSkipDay : Command<"xserver.dev_battle_pass_next_day"> {};

}  // namespace payloads
