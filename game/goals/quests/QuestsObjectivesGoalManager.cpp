/*
 * Turns the objectives of quests into goals that IGoalManager tracks. RegisterGaol picks a fixed
 * goal for a completed objective, rejects types that don't fit the local flag, and otherwise lets
 * CreateGoal choose the goal class and its starting progress. As a rule, a local objective starts
 * from its own counter and a global one from what the player has now. Most types go through
 * StartAt, which limits the number to 32 bits. An objective that can't be tracked gives null and a
 * log entry, except scenario_ended, which gives null silently.
 */
#include "game/goals/quests/QuestsObjectivesGoalManager.h"

#include <algorithm>

#include "core/commands/payloads/shop/MapPayloads.h"
#include "game/data/player/IPlayerLevelsDict.h"
#include "game/economy/ICounterService.h"
#include "game/goals/framework/IGoalManager.h"
#include "game/goals/objectives/BuildingGoals.h"
#include "game/goals/objectives/CountingGoals.h"
#include "game/goals/objectives/CustomerGoals.h"
#include "game/goals/objectives/GoodsGoals.h"
#include "game/goals/objectives/HeroGoals.h"
#include "game/goals/objectives/PlayerGoals.h"
#include "game/heroes/Hero.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/resources/IResourceService.h"
#include "game/rewards/IBattlePassManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameMetaManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {
namespace {

using economy::CounterConstants;
using Type = QuestObjective::Type;

// The goal for an objective that the server has already completed. Its progress never changes.
class QuestObjectiveAlreadyCompletedGoal final : public Goal<QuestObjectiveAlreadyCompletedEmptyTrigger> {
 public:
  // Goal and progress get the same value, so the goal is complete from the start.
  explicit QuestObjectiveAlreadyCompletedGoal(int32_t goal) : Goal({goal, goal}) {}
  int32_t startProgress() const override { return goal(); }

 private:
  void UpdateCurrentProgress(const QuestObjectiveAlreadyCompletedEmptyTrigger&) override {}
};

// Types for which QuestObjective::local must be true: the client counts them only during the quest.
constexpr Type LocalOnly[] = {Type::craft_item,      Type::craft_item_soft_price,
                              Type::sell_item,       Type::buy_item,
                              Type::sell_item_deal,  Type::discount,
                              Type::surcharge,       Type::discount_tier,
                              Type::surcharge_tier,  Type::change_item,
                              Type::small_talk_win,  Type::guild_join,
                              Type::dungeon_run_win, Type::dungeon_collect_character};
// Types for which QuestObjective::local must be false: they check what the player has, not what he does.
constexpr Type GlobalOnly[] = {Type::reach_level,
                               Type::placed_map_items,
                               Type::map_item_min_level,
                               Type::heroes_min_level_count,
                               Type::town_building_unlocked,
                               Type::town_building_min_level,
                               Type::inv_item_count_less_than,
                               Type::inv_item_count_more_than};

// Clamps, because a plain cast could turn a large total negative: 3,000,000,000 becomes
// 2,147,483,647 here.
int32_t Saturated(int64_t value) { return int32_t(std::clamp<int64_t>(value, INT32_MIN, INT32_MAX)); }

// Builds a goal whose target is objective.goal and whose start is the given progress. Arguments
// after the objective, such as a GoalStrategy or a level, go on to the constructor of GoalClass.
template <class GoalClass, class... Others>
std::shared_ptr<GoalBase> StartAt(int64_t progress, const QuestObjective& objective, Others... others) {
  return std::make_shared<GoalClass>(
      QuestObjectiveGaolRequirements{{objective.goal, Saturated(progress)}, objective}, others...);
}

// Adds up what the player has of the resource types in the filters: two types with 300 and 50 give
// 350. The addition saturates, so huge amounts can't overflow. Without resource types in the
// filters the sum is 0.
int64_t SumOfResources(const QuestObjective& objective) {
  int64_t sum = 0;
  if (player::ResourceFactoryFilter filter(objective.filters); filter.resourceTypes)
    for (ResourceType type : *filter.resourceTypes)
      sum = AddSaturating(sum, LazyInjection<player::IResourceService>()->GetResourceValue(type));
  return sum;
}

const rungame::IRunGameMetaManager& Runs() { return LazyInjection<rungame::IRunGameFacadeManager>()->meta(); }

}  // namespace

QuestsObjectivesGoalManager::QuestsObjectivesGoalManager(IGoalManager& goalManager,
                                                         economy::ICounterService& counterService,
                                                         player::IPlayerManager& playerManager,
                                                         shop::IShopBuilderManager& shopBuilderManager,
                                                         heroes::ICharacterManager& characterManager)
    : _goalManager(goalManager),
      _counterService(counterService),
      _playerManager(playerManager),
      _shopBuilderManager(shopBuilderManager),
      _characterManager(characterManager) {}

// Returns null if the objective can't be tracked. CreateGoal reports missing data by exceptions,
// which are caught here, so that one such objective doesn't stop the registration of the quest's
// others.
std::shared_ptr<IGoal> QuestsObjectivesGoalManager::RegisterGaol(const std::string& questIdent,
                                                                 QuestObjective& questObjective) {
  std::shared_ptr<GoalBase> goal;
  // Comes first, because a completed objective needs no live data and is therefore accepted for
  // every type, local or not.
  if (questObjective.completed)
    goal = std::make_shared<QuestObjectiveAlreadyCompletedGoal>(questObjective.goal);
  else if (!questObjective.local && std::ranges::count(LocalOnly, questObjective.type) > 0)
    CustomLog::LogError(Format("global quest not supported for {0}", questObjective.type));
  else if (questObjective.local && std::ranges::count(GlobalOnly, questObjective.type) > 0)
    CustomLog::LogError(Format("local quest not supported for {0}", questObjective.type));
  else
    CatchAndLog("an objective of a quest", [&] { goal = CreateGoal(questIdent, questObjective); });
  // The goal is registered under GoalType::Default, and UnRegisterGaol must name the same type.
  return goal ? _goalManager.RegisterGoal(GoalType::Default, std::move(goal)) : nullptr;
}

void QuestsObjectivesGoalManager::UnRegisterGaol(IGoal& goal) {
  _goalManager.UnregisterGoal(GoalType::Default, goal);
}

// Chooses the goal class by the objective's type and works out the starting progress. The
// objective isn't const, because battle_pass_claimed_day rewrites its item. Null means that there
// is no goal; a missing reagent or hero level is thrown as an ArgumentError.
std::shared_ptr<GoalBase> QuestsObjectivesGoalManager::CreateGoal(const std::string& questIdent,
                                                                  QuestObjective& objective) {
  // With a counter of 3 and a balance of 50, a local collect_resource goal starts at 3 and a
  // global one at 50.
  const bool local = objective.local;
  const int32_t counter = objective.counter;
  auto counted = [this](std::string_view name) { return _counterService.GetCounter(name); };
  // Builds the error but leaves the throw to the case, where it is plain to see that the path
  // ends.
  auto refuse = [&](std::string_view lack) {
    return ArgumentError(
        Format("The objective {0} of the quest {1} has no {2}", objective.ident, questIdent, lack),
        "questObjective");
  };

  switch (objective.type) {
    case Type::scenario_ended:
      // There is nothing to track: QuestService calls CompleteScenario after the server has
      // accepted the script's flag.
      return nullptr;

    // ---- the player
    case Type::reach_level:
      // Measured in experience and not in levels, so the progress also moves between two
      // level-ups.
      return std::make_shared<PlayerExpProgressGaol>(ExperienceToLevel(objective));
    case Type::collect_resource:
      return StartAt<CollectResourceGoal>(local ? counter : SumOfResources(objective), objective);
    case Type::collect_reagent: {
      std::string reagent = FirstIdentOf(objective);
      // Checked for local objectives too, although their start doesn't depend on the player's
      // stock.
      if (reagent.empty()) throw refuse("reagent");
      return StartAt<CollectReagentGoal>(
          local ? counter : LazyInjection<inventory::IReagentManager>()->GetCount(reagent), objective);
    }
    case Type::start_session:
      return StartAt<StartGameSessionTotalGoal>(counter, objective);

    // ---- goods
    case Type::craft_item:
      // RegisterGaol has already refused global objectives of this type, so the counter is the
      // right start. These requirements carry the filters and not the whole objective.
      return std::make_shared<CraftItemAmountGaol>(
          CraftItemGoalRequirements{{objective.goal, counter}, objective.filters});
    case Type::craft_item_soft_price:
      return std::make_shared<CraftItemSoftPriceGaol>(
          CraftItemGoalRequirements{{objective.goal, counter}, objective.filters});
    case Type::bp_talent_node_level: {
      // The tree is needed twice: to find the present level for a global objective, and to tell
      // the goal which tree it is about.
      std::string tree = SkillTreeLevelGoal::ExtractTreeIdent(objective);
      return std::make_shared<SkillTreeLevelGoal>(
          tree, GoalRequirements{objective.goal,
                                 local ? counter : SkillTreeLevelGoal::CalculateCurrentProgress(tree)});
    }
    case Type::inv_items_min_count:
      return StartAt<InvItemsCountGoal>(LazyInjection<inventory::IInventoryManager>()->GetItemsCount(),
                                        objective);
    // Both types start from the same count. The strategy tells the goal on which side of the
    // target that count has to be.
    case Type::inv_item_count_less_than:
    case Type::inv_item_count_more_than:
      return StartAt<InvItemsWithSelectedRarityCountGoal>(
          InvItemsWithSelectedRarityCountGoal::CalculateCurrentProgress(objective), objective,
          objective.type == Type::inv_item_count_less_than ? GoalStrategy::less : GoalStrategy::more);

    // ---- deals at the counter
    case Type::sell_item:
    // One goal class serves these three types; it can tell them apart because StartAt hands over
    // the whole objective.
    case Type::buy_item:
    case Type::sell_item_deal:
      return StartAt<SellOrBuyItemGaol>(counter, objective);
    case Type::discount:
    case Type::surcharge:
    case Type::change_item:
    case Type::small_talk_win:
      return StartAt<CustomerActionGaol>(counter, objective);
    case Type::discount_tier:
    case Type::surcharge_tier:
      return StartAt<CustomerChangePriceActionForItemWithTierGaol>(counter, objective);
    case Type::customer_buy_item:
    case Type::customer_sell_item:
      // A single deal completes the objective, so the target is 1 and the start is 0, whatever
      // objective.goal contains.
      return std::make_shared<QuestDealGoal>(questIdent, QuestObjectiveGaolRequirements{{1, 0}, objective});

    // ---- the shop
    case Type::placed_map_items:
      // RegisterGaol lets no local objective of this type through, so what the player has already
      // placed counts from the start.
      return StartAt<QuestPlaceMapItemGoal>(QuestPlaceMapItemGoal::CalculateCurrentProgress(objective),
                                            objective);
    case Type::map_item_min_level:
      return StartAt<QuestMapItemMinLevelGoal>(QuestMapItemMinLevelGoal::CalculateCurrentProgress(objective),
                                               objective);
    case Type::map_extend:
      return StartAt<MapExtendItemGaol>(local ? counter : CountExtensions(), objective);
    case Type::total_prestige:
      return StartAt<QuestPrestigeGoal>(_playerManager.GetPlayer().prestige(), objective);

    // ---- heroes
    case Type::hire_hero:
      return StartAt<HireHeroGoal>(local ? counter : counted(CounterConstants::HiredHeroes), objective);
    case Type::heroes_min_level_count: {
      // The objective's goal is the number of heroes, so their level comes as text in item: "12"
      // gives 12. Text that isn't a number is refused, since there would be no level to count by.
      std::optional<int32_t> level = ParseNumber<int32_t>(objective.item);
      if (!level) throw refuse("level");
      return StartAt<QuestHeroesMinLevelCount>(_characterManager.GetCharacterCountWithLevel(*level),
                                               objective, *level);
    }
    case Type::heroes_add_perk:
      return StartAt<HeroesAddPerkGoal>(local ? counter : CountPerks(), objective);
    case Type::dungeon_run_win:
      return StartAt<QuestDungeonRunWinGoal>(counter, objective);
    case Type::dungeon_collect_character:
      return StartAt<QuestDungeonRunCollectCharacterGoal>(counter, objective);
    case Type::dungeons_check_pass:
      return StartAt<DungeonsCheckPassGoal>(local ? counter : counted(CounterConstants::DungeonsCheckPass),
                                            objective);
    case Type::runner_win_encounter:
      return StartAt<RunnerWinEncountersGoal>(local ? counter : Runs().globalFinishedEncounters(), objective);
    case Type::runner_win_boss:
      return StartAt<RunnerWinBossesGoal>(local ? counter : Runs().globalFinishedSegments(), objective);

    // ---- the town
    case Type::invest_count:
      return StartAt<QuestInvestCountGoal>(counted(CounterConstants::InvestCount), objective);
    case Type::town_building_unlocked:
      // A building is either unlocked or not, so the target is 1 and objective.goal isn't used.
      return std::make_shared<BuildingUnlockGoal>(QuestObjectiveGaolRequirements{
          {1, BuildingUnlockGoal::CalculateCurrentProgress(objective)}, objective});
    case Type::town_building_min_level:
      return StartAt<TownBuildingMinLevelGoal>(TownBuildingMinLevelGoal::CalculateCurrentProgress(objective),
                                               objective);
    case Type::town_defence_finish:
      return StartAt<TownDefenceFinishTotalGoal>(counted(CounterConstants::TowerDefenceFinishedTotal),
                                                 objective);
    case Type::guild_join:
      return StartAt<QuestObjectiveGuildJoinGoal>(counter, objective);

    // ---- the battle pass
    case Type::collect_battle_pass_point:
      return StartAt<CollectBattlePassCoinsGoal>(counter, objective);
    case Type::collect_battle_pass_day:
      return StartAt<CollectBattlePassDaysGoal>(
          local ? counter : LazyInjection<rewards::IBattlePassManager>()->daysCompleted(), objective);
    case Type::battle_pass_claimed_day: {
      std::string track;
      // Besides returning the number of claims, the call fills track.
      int32_t claims = BattlePassDayRewardClaimGoal::CalculateCurrentProgress(objective, track);
      // Must happen before StartAt, which passes the objective on to the goal; otherwise the goal
      // would be built with the old item.
      objective.item = std::move(track);
      return StartAt<BattlePassDayRewardClaimGoal>(claims, objective);
    }

    // There is no default case, so compilers can warn when a new type has none of its own. Values
    // without a case end in the log entry below.
    case Type::unknown:
      break;
  }
  CustomLog::LogError(Format("unexpected questObjective type {0}", objective.type));
  return nullptr;
}

// The target is the experience from the level at which the quest began to the level in the objective. The
// progress is how much of it the player has.
GoalRequirements QuestsObjectivesGoalManager::ExperienceToLevel(const QuestObjective& objective) {
  LazyInjection<IPlayerLevelsDict> levels;
  // Sums the experience for the levels above start_value up to last. If one of them is missing,
  // there is no sum at all, rather than one that is too small. If last isn't above start_value,
  // the sum is 0.
  auto upTo = [&](int32_t last) -> std::optional<int64_t> {
    int64_t sum = 0;
    for (int32_t below = objective.start_value; below < last; ++below) {
      const MilestoneData* level = levels->GetMileStone(below + 1);
      if (!level) return std::nullopt;
      sum += level->goal;
    }
    return sum;
  };
  const player::PlayerModel& player = _playerManager.GetPlayer();
  std::optional<int64_t> behind = upTo(player.level());
  // Without this sum the progress can't be worked out, so the objective is given up; RegisterGaol
  // catches the exception and returns null.
  if (!behind)
    throw KeyNotFoundError(
        Format("Levels between {0} and {1} are missing", objective.start_value, player.level()));
  // Say start_value is 3, the objective's goal is 5, and levels 4 and 5 take 100 and 200
  // experience. A player at level 4 with 50 experience gets the target 300 and the progress 100 +
  // 50 = 150. If a level on the way to the target is missing, the target becomes INT32_MAX, so
  // that the objective stays open instead of failing.
  return {Saturated(upTo(objective.goal).value_or(INT32_MAX)), Saturated(*behind + player.experience())};
}

int64_t QuestsObjectivesGoalManager::CountExtensions() {
  std::optional<shop::MapWrapper> shop = _shopBuilderManager.currentMapData();
  // One opened sector doesn't count as an extension, so 4 opened sectors give 3. Without a current
  // map the count is 0.
  return shop ? std::ssize(shop->map->opened_sectors) - 1 : 0;
}

// Counts the filled perk slots of all heroes by comparing isEmpty with false: two heroes with 3
// and 1 filled slots give 4.
int64_t QuestsObjectivesGoalManager::CountPerks() {
  int64_t count = 0;
  for (const heroes::HeroPtr& hero : _characterManager.heroes())
    count += std::ranges::count(hero->perks(), false, &heroes::PerkSlot::isEmpty);
  return count;
}

}  // namespace goals
