/*
 * Sends the player from a quest objective to a window, a building or the home view of the shop,
 * with a hint text for goals that have no window of their own. Lead switches on the objective's
 * type, and related types share a case. The helpers above it look up what the objective names in
 * its filters and open the matching presenter with that. A type without a case ends at the shop's
 * home view, so a new objective type still leads somewhere.
 */
#include "gui/quests/list/QuestWays.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/data/craft/ISkillTreeLibrary.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/goals/objectives/BuildingGoals.h"
#include "game/goals/objectives/ObjectiveGoal.h"
#include "game/goals/quests/display/QuestsGUIHelper.h"
#include "gui/core/GUITriggers.h"
#include "gui/craft/list/BlueprintWindowPresenter.h"
#include "gui/craft/talents/BlueprintTalentTreePresenter.h"
#include "gui/dungeons/DungeonEntrancePresenter.h"
#include "gui/heroes/roster/CharacterWindowPresenter.h"
#include "gui/shop/hub/ShopHubPresenter.h"
#include "gui/town/city/IBuildingViewService.h"

namespace quests_gui {
namespace {

// Shows a localized hint through the warning message, in a custom colour. The text key is built
// from `how`: "deal" gives "quest/how/deal", so a new value of `how` needs a text under that path.
void Say(const QuestObjective& objective, std::string_view how) {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(ShowWarningTrigger{
      .code = goals::QuestsGUIHelper::GetLocalizedDescription(objective, false, Format("quest/how/{0}", how)),
      .customColor = "FFFFFFFF"});
}

// Passes on all values of the "ident" filter. An objective without this filter gives an empty
// list, and the window still opens.
void OpenBlueprints(const QuestObjective& objective) {
  const std::vector<std::string>* goods = objective.filters.Find("ident");
  NewPresenter<craft_gui::BlueprintWindowPresenter>()->ShowWindow(goods ? *goods
                                                                        : std::vector<std::string>());
}

// Does nothing if the library has no tree for the objective's first ident.
void OpenTalents(const QuestObjective& objective) {
  if (const auto* tree = LazyInjection<ISkillTreeLibrary>()->TryGetValue(FirstIdentOf(objective)))
    NewPresenter<craft_gui::BlueprintTalentTreePresenter>()->Show(tree->client.target);
}

// An ident that the library doesn't know opens the shop at the decor type.
void OpenFurniture(const std::string& ident) {
  const auto* piece = LazyInjection<IMapItemLibrary>()->TryGetValue(ident);
  shop_gui::ShopHubPresenter::OpenFurniture(piece ? piece->GetUiType() : ShopItemType::decor);
}

}  // namespace

void QuestWays::Lead(const QuestObjective& objective) {
  using enum QuestObjectiveType;
  switch (objective.type) {
    case craft_item:
    case craft_item_soft_price:
      return OpenBlueprints(objective);
    case bp_talent_node_level:
      return OpenTalents(objective);
    case placed_map_items:
    case total_prestige:
      return OpenFurniture(FirstIdentOf(objective));
    case hire_hero:
    case heroes_min_level_count:
    case heroes_add_perk:
      return NewPresenter<heroes_gui::CharacterWindowPresenter>()->ShowWindow();
    case dungeon_run_win:
    case dungeons_check_pass:
    case dungeon_collect_character:
    case collect_reagent:
      return NewPresenter<dungeons_gui::DungeonEntrancePresenter>()->OpenDungeons();
    case town_building_unlocked:
    case town_building_min_level:
      return LazyInjection<town_gui::IBuildingViewService>()->TryShowBuilding(objective.item);
    // With a progress of 0 the player is sent to the shop for the item. With any other progress
    // the case falls through to the shop's home view and the hint, whose key comes from this
    // objective's own type, not from map_extend.
    case map_item_min_level:
      if (QuestMapItemMinLevelGoal::CalculateCurrentProgress(objective) == 0)
        return OpenFurniture(objective.item);
      [[fallthrough]];
    case map_extend:
      shop_gui::ShopHubPresenter::GoHome();
      return Say(objective, NameOf(objective.type));
    case reach_level:
    case collect_resource:
    case town_defence_finish:
      return Say(objective, NameOf(objective.type));
    // These eight types share one hint, "quest/how/deal", instead of one named after the type.
    case sell_item:
    case buy_item:
    case discount:
    case discount_tier:
    case surcharge:
    case surcharge_tier:
    case change_item:
    case small_talk_win:
      shop_gui::ShopHubPresenter::GoHome();
      return Say(objective, "deal");
    default:  // his shop is where he hears more
      return shop_gui::ShopHubPresenter::GoHome();
  }
}

}  // namespace quests_gui
