/*
 * Turns quests, objectives and goals into what the views display: titles, progress bar numbers and
 * icon rarities. A title is built in two stages: first a localisation key is chosen, from the
 * quest's own to a generic one, then the localised text is filled with the goal, a name that
 * depends on the objective's type, and a tier. Progress is converted by the goal's strategy,
 * because some goals count down or measure from a starting value.
 */
#include "game/goals/quests/display/QuestsGUIHelper.h"

#include <algorithm>
#include <cstdlib>

#include "core/localisation/Localized.h"
#include "core/localisation/TextValueFormatter.h"
#include "game/goals/quests/Quest.h"
#include "game/goals/quests/display/QuestsTextGuiHelpers.h"
#include "game/inventory/goods/InventoryFilter.h"
#include "game/shop/items/MapItemsFilter.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

using localisation::Localized;
using Names = QuestsTextGuiHelpers;
using enum QuestObjective::Type;

// A story quest's own key comes first, even for multi_task, and is then filled with the first
// objective's values. Without such a key, multi_task uses a title made from its ident. A quest
// with no objective gets an empty title.
std::string QuestsGUIHelper::GetLocalizedTitle(const Quest& quest) {
  const auto& story = quest.data().client.story_quest_data;
  std::string ownKey = quest.questType() == QuestType::story && story ? story->objective_title : "";
  if (ownKey.empty() && quest.type() == QuestData::Type::multi_task)
    return Localized(FormatLoosely(MultitaskTitle, quest.ident()));
  const QuestObjective* objective = quest.firstObjective();
  return objective ? GetLocalizedDescription(*objective, false, ownKey) : "";
}

// The key is the caller's, else the objective's own description, else one generated from the type.
// The generated key has a variant that mentions the goal, used only from a goal of 2 upwards and
// unless forceNotUseGoalValue is set.
std::string QuestsGUIHelper::GetLocalizedDescription(const QuestObjective& questObjective,
                                                     bool forceNotUseGoalValue,
                                                     std::string_view customObjectiveDescriptionKey) {
  std::string key(customObjectiveDescriptionKey);
  if (key.empty()) key = questObjective.client.description;
  if (key.empty())
    key = FormatLoosely(questObjective.goal < 2 || forceNotUseGoalValue ? QuestObjectiveDescription
                                                                        : QuestObjectiveDescriptionWithGoal,
                        questObjective.type);
  // Format would group the digits as in English.
  const std::string text = ReplaceAll(Localized(key), "{0:N0}",
                                      localisation::TextValueFormatter::FormatNumerical(questObjective.goal));
  // In the text, {0} is the goal, {1} the name and {2} the tier. The last two are empty strings
  // for types that have none.
  return FormatLoosely(text, questObjective.goal, GetQuestObjectiveLocalizedNameInjection(questObjective),
                       GetCustomInjectValueForObjectiveTitle(questObjective));
}

std::string QuestsGUIHelper::GetQuestObjectiveLocalizedNameInjection(const QuestObjective& questObjective) {
  switch (questObjective.type) {
    case collect_resource:
      return Names::GetResourceTitle(questObjective);
    case craft_item:
    case sell_item:
    case buy_item:
    case customer_buy_item:
    case customer_sell_item:
    case inv_item_count_less_than:
    case inv_item_count_more_than:
    case craft_item_soft_price:
      return Names::GetItemTitle(questObjective);
    case dungeon_run_win:
    case dungeon_collect_character:
      return Names::GetDungeonTitle(questObjective.filters);
    case placed_map_items:
      return Names::GetMapItemTitle(shop::MapItemsFilter(questObjective.filters));
    case map_item_min_level:
      // This type names a single item, which is wrapped in a list of one so that the same title
      // lookup serves both map item cases.
      return Names::GetMapItemTitle(shop::MapItemsFilter(std::vector{questObjective.item}));
    case heroes_min_level_count:
      return Names::GetHeroesMinLevelCountNameInjection(questObjective);
    case town_building_unlocked:
    case town_building_min_level:
      return Names::GetBuildingTitle(questObjective.item);
    case collect_reagent:
      return Names::GetReagentTitle(questObjective);
    case bp_talent_node_level:
      return Names::GetTreeItemTitle(questObjective);
    // These types log an error as well as giving no name, whereas the default case gives none
    // silently.
    case invest_count:
    case inv_items_min_count:
    case guild_join:
    case heroes_add_perk:
    case sell_item_deal:
    case runner_win_encounter:
    case runner_win_boss:
    case battle_pass_claimed_day:
      CustomLog::LogError(Format("Unexpected quest type {0}", questObjective.type));
      return "";
    default:
      return "";
  }
}

std::string QuestsGUIHelper::GetCustomInjectValueForObjectiveTitle(const QuestObjective& questObjective) {
  if (questObjective.type != discount_tier && questObjective.type != surcharge_tier) return "";
  std::optional<int32_t> tier = QuestGUIInternalHelpers::GetInventoryFilter(questObjective).minTier;
  return tier ? std::to_string(*tier) : "";
}

// For less and more, the bar shows steps made from the start, and it is full one step past the
// goal. With less, start 10 and goal 7, a current value of 8 gives 2 of 4, and 6 gives 4 of 4.
// Moving the wrong way never shows negative progress but lengthens the bar: a current value of 12
// gives 0 of 6.
std::pair<int32_t, int32_t> QuestsGUIHelper::ConvertToProgressBarProgress(const IGoal& goal) {
  int64_t start = goal.startProgress(), current = goal.currentProgress();
  auto steps = [&](int64_t made) {
    return std::pair(ToInt32(double(std::max<int64_t>(made, 0))),
                     ToInt32(double(std::abs(start - goal.goal()) + 1 + std::max<int64_t>(-made, 0))));
  };
  switch (goal.strategy()) {
    case GoalStrategy::default_:
      return {goal.currentProgress(), goal.goal()};
    case GoalStrategy::less:
      return steps(start - current);
    case GoalStrategy::more:
      return steps(current - start);
  }
  CustomLog::LogError(Format("unexpected strategy {0}", goal.strategy()));
  return {0, 0};
}

std::optional<Rarity> QuestsGUIHelper::TryGetQuestRewardRarity(const Reward& reward) {
  return reward.itemRarity();
}

std::optional<Rarity> QuestsGUIHelper::TryGetQuestIconRarity(const Quest& quest) {
  const QuestObjective* objective = quest.firstObjective();
  // A quest without objectives is treated as type unknown and so has no icon rarity.
  switch (objective ? objective->type : unknown) {
    case craft_item:
    case sell_item:
    case buy_item:
    case craft_item_soft_price:
      return QuestGUIInternalHelpers::GetInventoryFilter(*objective).minRarity;
    case inv_item_count_less_than:
    case inv_item_count_more_than: {
      // The count objectives carry a list of rarities instead of a minimum, and its first entry
      // decides. A missing or empty list gives none.
      auto rarities = QuestGUIInternalHelpers::GetInventoryFilter(*objective).rarities;
      return rarities && !rarities->empty() ? std::optional(rarities->front()) : std::nullopt;
    }
    default:
      return std::nullopt;
  }
}

}  // namespace goals
