/*
 * Finds the picture for a quest's objective, either as a ready sprite from a static config or as a
 * path to load. For a path, the quest's own icon goes first; otherwise the objective's type
 * selects a helper that reads, for example, the item, dungeon or reagent from the objective and
 * puts it into a path pattern. An empty string means that no picture was found, and
 * QuestIconWidget then shows its default sprite.
 */
#include "gui/quests/common/QuestIconsGuiHelper.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/ui/Sprite.h"
#include "game/data/craft/ISkillTreeLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/goals/objectives/GoodsGoals.h"
#include "game/goals/quests/display/QuestsTextGuiHelpers.h"
#include "game/inventory/goods/InventoryFilter.h"
#include "game/shop/items/MapItemsFilter.h"
#include "gui/controls/GUIConstants.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace quests_gui {

const StaticQuestIconsConfig& QuestIconsGuiHelper::staticIconsConfig() {
  return SettingsAt<StaticQuestIconsConfig>(StaticQuestIconsConfig::LoadPath);
}

Ref<Sprite> QuestIconsGuiHelper::TryLoadQuestStaticConfigIcon(const QuestObjective& questObjective) {
  const auto& icons = staticIconsConfig().questIcons;
  // A type that isn't listed is normal and gives a null sprite silently; a listed one without a
  // sprite is logged as a config error. In both cases QuestIconWidget goes on to look for a path.
  auto pair = std::ranges::find(icons, questObjective.type, &StaticQuestIconsConfig::QuestIconPair::type);
  if (pair == icons.end()) return {};
  if (!pair->icon)
    CustomLog::LogError(Format("corrupted config StaticQuestIconsConfig for icon {0}", questObjective.type));
  return pair->icon;
}

std::string QuestIconsGuiHelper::GetQuestIconFullPath(const QuestData::ClientData& clientData,
                                                      const QuestObjective* questObjective) {
  if (!clientData.icon.empty()) return clientData.icon;
  return questObjective ? GetObjectiveIconFullPath(*questObjective) : "";
}

std::string QuestIconsGuiHelper::GetObjectiveIconFullPath(const QuestObjective& questObjective) {
  using enum QuestObjectiveType;
  switch (questObjective.type) {
    case collect_resource:
      return GetCollectResourceIconFullPath(questObjective);
    // These types share the inventory lookup, which shows the first item if the filter lists
    // several.
    case craft_item:
    case sell_item:
    case buy_item:
    case inv_item_count_less_than:
    case inv_item_count_more_than:
    case craft_item_soft_price:
      return GetInventoryItemFullPath(QuestGUIInternalHelpers::GetInventoryFilter(questObjective));
    case discount:
    case discount_tier:
      return GUIConstants::GetTransactionIconFullPath("discount");
    case change_item:
      return GUIConstants::GetTransactionIconFullPath("change_item");
    case surcharge:
    case surcharge_tier:
      return GUIConstants::GetTransactionIconFullPath("surcharge");
    case small_talk_win:
      return GUIConstants::GetTransactionIconFullPath("roll_energy");
    // QuestIconWidget doesn't get here for this type, as it shows the level number instead of a
    // picture.
    case reach_level:
      return FormatLoosely(GUIConstants::DUNGEONS_UPDATE_SELF_REWARDS_PATH, "experience_up");
    case dungeon_run_win:
      return GetDungeonIconFullPath(questObjective.filters);
    case placed_map_items:
      return GetMapItemIconFullPath(shop::MapItemsFilter(questObjective.filters));
    case hire_hero:
      return GetQuestHireHeroIconFullPath();
    case total_prestige:
      return FormatLoosely(GUIConstants::RESOURCE_SPRITE_PATH, "prestige");
    case map_item_min_level: {
      // The goal of this type is a level, so it also selects the picture: a goal of 5 shows the
      // item's icon for level 5.
      shop::MapItemsFilter filter(std::vector{questObjective.item});
      filter.level = questObjective.goal;
      return GetMapItemIconFullPath(filter);
    }
    case collect_reagent:
      return GetReagentItemFullPath(questObjective);
    case bp_talent_node_level:
      return GetSkillTreeIconPath(questObjective);
    default:
      return "";
  }
}

std::string QuestIconsGuiHelper::GetCollectResourceIconFullPath(const QuestObjective& objective) {
  std::optional<ResourceType> type = QuestGUIInternalHelpers::GetResourceType(objective);
  return type ? FormatLoosely(GUIConstants::RESOURCE_SPRITE_PATH, *type) : "";
}

std::string QuestIconsGuiHelper::GetInventoryItemFullPath(const inventory::InventoryFilter& filter) {
  // An absent list and an empty one both mean that no item is named; front() below needs at least
  // one entry.
  if (!filter.idents || filter.idents->empty()) return "";
  const std::string& ident = filter.idents->front();
  if (const InventoryItemTemplate* item = LazyInjection<IInventoryLibrary>()->TryGetValue(ident))
    return FormatLoosely(GUIConstants::ITEM_SPRITE_PATH, item->sprite);
  CustomLog::LogError("can not find inventory item with ident " + ident);
  return "";
}

std::string QuestIconsGuiHelper::GetDungeonIconFullPath(const Filters& rawFilter) {
  std::optional<std::string> dungeon = QuestGUIInternalHelpers::GetDungeonIdent(rawFilter);
  return dungeon ? FormatLoosely(GUIConstants::DUNGEONS_SPRITE_PATH, *dungeon) : "";
}

std::string QuestIconsGuiHelper::GetMapItemIconFullPath(const shop::MapItemsFilter& filter) {
  const MapItemTemplate* item = QuestGUIInternalHelpers::GetMapItem(filter);
  // A filter without a matching item gives an empty path with no log entry here, while a missing
  // level is logged. If the filter names no level, level 1 is shown.
  if (!item) return "";
  if (const MapItemLevel* level = item->GetByLevel(filter.level.value_or(1)))
    return FormatLoosely(GUIConstants::MAP_ITEM_SPRITE_PATH, level->icon_name);
  CustomLog::LogError(Format("{0} has no level {1}", item->name, filter.level.value_or(1)));
  return "";
}

std::string QuestIconsGuiHelper::GetQuestHireHeroIconFullPath() {
  // The name in the path comes from the objective's type, so the picture is the same whichever
  // hero the quest asks for.
  return FormatLoosely(GUIConstants::HEROES_ICONS_PATH, QuestObjectiveType::hire_hero);
}

std::string QuestIconsGuiHelper::GetReagentItemFullPath(const QuestObjective& questObjective) {
  // Only the first ident is used, even if the objective names several reagents.
  std::string reagent = FirstIdentOf(questObjective);
  if (!reagent.empty()) return FormatLoosely(GUIConstants::REAGENTS_SPRITE_PATH, reagent);
  CustomLog::LogError("can not find reagent ident");
  return "";
}

std::string QuestIconsGuiHelper::GetSkillTreeIconPath(const QuestObjective& questObjective) {
  const SkillTreeTemplate* tree =
      LazyInjection<ISkillTreeLibrary>()->TryGetValue(SkillTreeLevelGoal::ExtractTreeIdent(questObjective));
  // An unknown tree gives an empty path without a log entry here, unlike an unknown inventory
  // item.
  return tree ? FormatLoosely(GUIConstants::FILTER_SPRITE_PATH_SD, tree->client.target) : "";
}

}  // namespace quests_gui
