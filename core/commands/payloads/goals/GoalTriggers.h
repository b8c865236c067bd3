#pragma once

#include <memory>
#include <string>

#include "core/commands/BaseGoalTriggerCommand.h"
#include "core/commands/payloads/goals/GoalEnums.h"
#include "core/commands/payloads/social/ChatEnums.h"
#include "core/start/StartGameSessionGoalTrigger.h"
#include "game/data/CharacterType.h"
#include "game/data/ResourceType.h"

namespace craft {
class BlueprintItem;
}
namespace data {
struct ReagentTemplate;
}
namespace inventory {
class ICraftableProduct;
}
namespace shop {
class MapItemWrapper;
}

// Triggers for goals. See also CustomerTriggers.h and FinishDungeonRunTrigger.h.
namespace payloads {

// ---- the player

// `absValue` is the amount after the change. `diffValue` is the change without refunds for failed purchases.
struct ResourceValueChanged : BaseGoalTriggerCommand<"goal.trigger.resource_value_changed"> {
  ResourceType type = ResourceType::defaultValue;
  int64_t absValue = 0, diffValue = 0;
};
struct ReagentValueChanged : BaseGoalTriggerCommand<"goal.trigger.reagent_value_changed"> {
  const ReagentTemplate* reagentTemplate = nullptr;
  int32_t absValue = 0, diffValue = 0;
};
// Gives the player experience.
struct PlayerAddExpTrigger : BaseGoalTriggerCommand<"goal.trigger.player_add_exp"> {
  int32_t exp = 0;
};
struct PlayerChangedExpTrigger : BaseGoalTriggerCommand<"goal.trigger.player_exp_change"> {
  int32_t absoluteExp = 0, deltaExp = 0;
};
struct QuestPrestigeChangeTrigger : BaseGoalTriggerCommand<"goal.trigger.quest.prestige.change"> {
  int32_t value = 0;  // the change of the player's prestige
};

// ---- crafting and goods

// The player has taken a finished product out of its crafting slot.
struct FreeSlotTrigger : BaseGoalTriggerCommand<"goal.trigger.freeslot"> {
  std::shared_ptr<inventory::ICraftableProduct> craftedItem;
  std::shared_ptr<craft::BlueprintItem> blueprint;
  int32_t amount = 0;
  // Only for developers: gives this much experience to the worker `devIdent`.
  int32_t devExp = -1;
  std::string devIdent;
};
struct SkillTreeChangedLevelTrigger
    : BaseGoalTriggerCommand<"game.trigger.skill_tree_changed_level_trigger"> {
  std::string tree;
  int32_t delta = 0;
};
// The number of items in the inventory has changed.
struct InvItemsCountTrigger : BaseGoalTriggerCommand<"game.trigger.inv_items_count_trigger"> {};

// ---- the shop

struct MapExtendCompleteTrigger : BaseGoalTriggerCommand<"goal.trigger.map.map_extend"> {};
struct PlacedMapItemsChangedTrigger : BaseGoalTriggerCommand<"game.trigger.placed_map_itmes_changed"> {};
struct MapItemLevelChangedTrigger : BaseGoalTriggerCommand<"game.trigger.map_item_level_changed"> {
  std::shared_ptr<shop::MapItemWrapper> mapItem;
};

// ---- heroes, dungeons and fights

struct HeroHireTransactionCompleteTrigger : BaseGoalTriggerCommand<"goal.trigger.character.hero_hire"> {};
struct HeroLevelChangedTrigger : BaseGoalTriggerCommand<"game.trigger.hero_level_changed_trigger"> {};
struct HeroAddPerkTrigger : BaseGoalTriggerCommand<"goal.trigger.heroes_add_perk"> {};
struct DungeonsCheckPassTrigger : BaseGoalTriggerCommand<"game.trigger.dungeon_check_pass_trigger"> {
  int32_t count = 0;
};
struct RunnerWinEncounterTrigger : BaseGoalTriggerCommand<"goal.trigger.runner_win_encounter"> {};
// Sent after RunnerWinEncounterTrigger if the enemy was a boss.
struct RunnerWinBossTrigger : BaseGoalTriggerCommand<"goal.trigger.runner_win_boss"> {};

// Experience from a dungeon run, for goals of GoalType::DungeonRunComplete.
struct CharacterExpTrigger : BaseGoalTriggerCommand<"goal.trigger.character_exp"> {
  uint32_t uid = 0;
  CharacterType characterType = CharacterType::hero;
  int32_t expCount = 0;
};
struct DungeonExpTrigger : BaseGoalTriggerCommand<"goal.trigger.dungeon_exp"> {
  std::string dungeon;
  int32_t expCount = 0;
};

// ---- the town and the guild

struct BuildingUnlockTrigger : BaseGoalTriggerCommand<"game.trigger.building_unlock_trigger"> {
  std::string buildingId;
};
struct BuildingChangedLevelTrigger : BaseGoalTriggerCommand<"game.trigger.building_changed_level_trigger"> {
  std::string buildingId;
  int32_t newLevel = 0;
};
// The player has invested in a building of the town, `value` times.
struct QuestInvestCountTrigger : BaseGoalTriggerCommand<"goal.trigger.quest.invest_count.change"> {
  int32_t value = 0;
};
// `value` says by how much the number of finished sieges has grown.
struct TownDefenceFinishedTotalTrigger
    : BaseGoalTriggerCommand<"goal.trigger.quest.town_defence_finish.change"> {
  int32_t value = 0;
};
struct QuestObjectiveGuildJoinTrigger
    : BaseGoalTriggerCommand<"game.trigger.quest_objective_guild_join_trigger"> {};

// ---- the battle pass

struct BattlePassCoinCollectedTrigger : BaseGoalTriggerCommand<"goal.trigger.battle_pass_coin_collected"> {
  int32_t diffValue = 0;
};
struct BattlePassDayFinishedTrigger : BaseGoalTriggerCommand<"goal.trigger.battle_day_finished"> {};
struct BattlePassDayRewardClaimTrigger
    : BaseGoalTriggerCommand<"game.trigger.battle_pass_claim_reward_trigger"> {
  using Type = BattlePassClaimType;
  Type type = Type::free;
};

// ---- triggers for GoalType::Achievements

// An item was put into a showcase or taken out. With `forceUpdate` all goals count the showcases again.
struct FillShowcaseActionTrigger : BaseGoalTriggerCommand<"goal.trigger.achievements.fill_showcase"> {
  std::string uid;
  bool forceUpdate = false, wasOrBecameFilled = false;
};
// A player's message has arrived in the chat or in the guild's log.
struct SpecialGuildLogTrigger : BaseGoalTriggerCommand<"goal.trigger.achievements.special_guild_log_tigger"> {
  ChannelType channel = ChannelType::global;
  int64_t userId = 0;
  double lastMessageTime = 0;
};

// Never sent: the trigger of goals that were already achieved when the server sent them.
struct QuestObjectiveAlreadyCompletedEmptyTrigger : IGoalTrigger {};

}  // namespace payloads
