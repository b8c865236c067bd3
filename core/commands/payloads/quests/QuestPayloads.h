#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/heroes/HeroColorData.h"
#include "core/commands/payloads/quests/QuestObjective.h"
#include "game/data/Reward.h"

namespace payloads {

void RegisterQuestPayloads(CommandList& list);

struct QuestData {
  using Type = QuestDataType;
  struct StoryQuestData {
    std::string title, objective_title;
    FIELDS(title, objective_title)
  };
  struct BountyBoardClientData {
    std::string main_icon;
    int32_t milestone_points = 0;
    FIELDS(main_icon, milestone_points)
  };
  // How the quest is displayed.
  struct ClientData {
    bool sidebar_show = false;
    bool autocomplete = false;  // the client completes the quest as soon as its objectives are achieved
    std::string icon;
    bool story_quest = false;
    std::optional<StoryQuestData> story_quest_data;
    std::optional<BountyBoardClientData> bounty_quest_data;
    FIELDS(sidebar_show, autocomplete, icon, story_quest, story_quest_data, bounty_quest_data)
  };

  std::string ident;
  std::optional<uint32_t> bounty_board_task_id;
  std::string scenario_id;
  double activate_time = 0;
  double end_time = 0;  // 0 or less: the quest never ends
  Type type = Type::unknown;
  OrderedMap<std::string, int64_t> stash;  // values that the client stores, see QuestConstants
  std::vector<QuestObjective> objectives;
  bool is_claimed = false;
  std::vector<Reward> rewards;
  bool cancelable = false;
  std::string parent;
  ClientData client;
  std::vector<std::string> tags;
  FIELDS(ident, bounty_board_task_id, scenario_id, activate_time, end_time, type, stash, objectives,
         is_claimed, rewards, cancelable, parent, client, tags)

  std::string ToString() const;
};

struct QuestConstants {
  // Keys of QuestData::stash.
  static constexpr const char* MileStone = "current_scenario_milestone";
  static constexpr const char* ScenarioEnded = "is_scenario_ended";
  static constexpr const char* LastUpdateTime = "last_update_time";
  // Keys in the ScenarioContext of a quest.
  static constexpr const char* QuestIdent = "QuestIdent";
  static constexpr const char* QuesDealHandler = "QuesDealHandler";
  // How far above a customer's feet his speech bubble is.
  static constexpr float BubbleHeight = 2;
};

// ---- messages from the server

struct RKGameSyncQuestCommand : SyncCommand<"xclient.sync.quests", SyncOrder::Quest> {
  OrderedMap<std::string, QuestData> quests;
  FIELDS(quests)
};
struct RKGameSyncCompletedQuestCommand : SyncCommand<"xclient.sync.completed_quests", SyncOrder::Quest> {
  std::vector<std::string> completed_quests;
  FIELDS(completed_quests)
};
// When the player can get new quests, by group of quests.
struct RKGameSyncQuestsOnCooldown : SyncCommand<"xclient.sync.quests_on_cooldown", SyncOrder::Quest> {
  OrderedMap<std::string, double> quests_on_cooldown;
  FIELDS(quests_on_cooldown)
};
// The ends of new or changed cooldowns, by group of quests.
struct RKGameQuestOnCooldown : Command<"xclient.quests_on_cooldown"> {
  OrderedMap<std::string, double> quests_on_cooldown;
  FIELDS(quests_on_cooldown)
};
struct RKGameActivateQuest : Command<"xclient.activate_quest"> {
  OrderedMap<std::string, QuestData> quests;
  FIELDS(quests)
};
struct RKGameQuestCompleted : Command<"xclient.complete_quest"> {
  std::string id;
  FIELDS(id)
};
struct RKGameRemoveQuests : Command<"xclient.quests_remove"> {
  struct Data {
    std::string quest_id;
    FIELDS(quest_id)
  };
  Data data;
  FIELDS(data)
};
// The player has earned `count` battle pass coins.
struct RKGameQuestUpdateObjectivePassDayCheck : Command<"xclient.update_quest_objective_pass_day_check"> {
  int32_t count = 0;
  FIELDS(count)
};

// ---- requests of the client

struct RKGameQuestSetToStash : Command<"xserver.quest_set_to_stash"> {
  std::string quest_id, key;
  int64_t value = 0;
  FIELDS(quest_id, key, value)
};
// The player has accepted the deal of the quest's customer.
struct RKGameQuestDeal : Command<"xserver.quest_customer_deal"> {
  std::string quest_id;
  FIELDS(quest_id)
};
struct RKGameQuestComplete : Command<"xserver.quest_complete"> {
  std::string quest_id;
  FIELDS(quest_id)
};
struct RKGameQuestClaimRewards : Command<"xserver.quest_claim_reward"> {
  std::string quest_id;
  FIELDS(quest_id)
};
struct RKGameQuestCancel : Command<"xserver.quest_cancel"> {
  std::string quest_id;
  FIELDS(quest_id)
};
struct RKGameQuestCheckObjectives : Command<"xserver.quest_check_objectives"> {
  std::string quest_id;
  FIELDS(quest_id)
};
struct RKGameQuestCheckCooldownCommand : Command<"xserver.quest_check_cooldown"> {};
struct RKGameGetSyncQuestCommand : Command<"xserver.sync_quests"> {};
struct RKGameTrySpawnQuestCustomerCommand : Command<"xserver.try_spawn_quest_customer"> {
  std::string quest_id;
  FIELDS(quest_id)
};

struct RKBlueprintLevelUpCommand : Command<"inner.blueprint.levelup"> {
  std::string ident;
};

// ---- for developers

struct RKDevQuestComplete : Command<"xserver.dev_activate_and_complete_quest"> {
  std::string quest_id;
  FIELDS(quest_id)
};
struct RK_Dev_SpawnQuestCommand : Command<"xserver.dev_spawn_quest"> {
  std::string ident;
  uint32_t force = 0;
  FIELDS(ident, force)
};
struct RKGameDevCleanCustomers : Command<"xserver.dev_clean_customers"> {};
struct RK_Dev_SkipTutorialCommand : Command<"xserver.dev_skip_tutorial"> {
  // A hero whom the player gets instead of one from the tutorial.
  struct HeroPreGenData {
    std::vector<std::string> customisation;
    std::string name;
    std::optional<HeroColorData> color;
    FIELDS(customisation, name, color)
  };
  std::vector<HeroPreGenData> heroes;
  FIELDS(heroes)
};

}  // namespace payloads
