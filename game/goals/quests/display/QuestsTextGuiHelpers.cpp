/*
 * Turns the filters of a quest objective into display names in two stages. The internal helpers
 * pick out an ident, a resource type or a template, and the title functions look up its name and
 * localise it. Where several goods would match, the first one stands for them all, so the order of
 * the idents decides what the player reads. A value that is missing ends as an empty text.
 */
#include "game/goals/quests/display/QuestsTextGuiHelpers.h"

#include <algorithm>

#include "core/localisation/Localized.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/data/FilterValues.h"
#include "game/data/LocalizationUtils.h"
#include "game/data/craft/ISkillTreeLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/goals/objectives/GoodsGoals.h"
#include "game/player/industries/ResourceFactoryFilter.h"
#include "game/shop/items/MapItemsFilter.h"
#include "libs/base/CatchAndLog.h"
#include "libs/logging/CustomLog.h"

namespace goals {

using localisation::Localized;

std::optional<ResourceType> QuestGUIInternalHelpers::GetResourceType(const QuestObjective& questObjective) {
  // Objectives of other types never have a resource here, so GetResourceTitle gives an empty text
  // for them without a log entry.
  if (questObjective.type != QuestObjective::Type::collect_resource) return std::nullopt;
  auto types = player::ResourceFactoryFilter(questObjective.filters).resourceTypes;
  return types && !types->empty() ? std::optional(types->front()) : std::nullopt;
}

std::optional<std::string> QuestGUIInternalHelpers::GetDungeonIdent(const Filters& rawFilter) {
  const std::string* ident = FindFirstOf(rawFilter, "ident");
  // The result holds a copy of the ident, so it stays valid after the filter is gone.
  return ident ? std::optional(*ident) : std::nullopt;
}

const MapItemTemplate* QuestGUIInternalHelpers::GetMapItem(const shop::MapItemsFilter& filter) {
  if (filter.idents.empty()) {
    CustomLog::LogError("map item filter with empty ident not supported");
    return nullptr;
  }
  // Only the first ident counts: for [a, b], b is neither looked up nor checked.
  const MapItemTemplate* item = LazyInjection<IMapItemLibrary>()->TryGetValue(filter.idents.front());
  if (!item) CustomLog::LogError("can not find item with ident " + filter.idents.front());
  return item;
}

inventory::InventoryFilter QuestGUIInternalHelpers::GetInventoryFilter(const QuestObjective& questObjective) {
  inventory::InventoryFilter filter;
  // If the constructor throws, the assignment doesn't happen. The filter then keeps its default
  // state, and the method still returns normally.
  CatchAndLog("the filters of an objective",
              [&] { filter = inventory::InventoryFilter(questObjective.filters); });
  // Texts show only the first of an objective's goods. So goods that the player can no longer craft, because
  // a better blueprint has replaced theirs, are moved to the end.
  if (filter.idents)
    std::ranges::stable_partition(*filter.idents, [](const std::string& ident) {
      // Goods without an unlocked blueprint keep their place among the front group. With idents
      // [a, b, c] and only a hidden, the result is [b, c, a]. If all are hidden, the order doesn't
      // change, and the first one is still shown.
      auto blueprint = LazyInjection<craft::IBlueprintManager>()->GetUnlockedBlueprint(ident);
      return !blueprint || blueprint->status() != BluePrintStatus::Hidden;
    });
  return filter;
}

// ---- names

std::string QuestsTextGuiHelpers::GetResourceTitle(const QuestObjective& questObjective) {
  std::optional<ResourceType> type = QuestGUIInternalHelpers::GetResourceType(questObjective);
  return type ? Localized(LocalizationUtils::GetResourceNameKey(*type)) : "";
}

std::string QuestsTextGuiHelpers::GetReagentTitle(const QuestObjective& questObjective) {
  std::string reagent = FirstIdentOf(questObjective);
  // The key is built straight from the ident; unlike in GetItemTitle, no library is asked whether
  // it exists.
  if (!reagent.empty()) return Localized(LocalizationUtils::GetReagentNameKey(reagent));
  CustomLog::LogError("can not find reagent ident");
  return "";
}

std::string QuestsTextGuiHelpers::GetTreeItemTitle(const QuestObjective& questObjective) {
  std::string ident = SkillTreeLevelGoal::ExtractTreeIdent(questObjective);
  // An empty ident and an unknown tree both lead to null, and so to an empty text. The name shown
  // is that of the tree's target, not one of the tree itself.
  const SkillTreeTemplate* tree =
      ident.empty() ? nullptr : LazyInjection<ISkillTreeLibrary>()->TryGetValue(ident);
  return tree ? LocalizationUtils::GetLocalizedSubType(tree->client.target) : "";
}

std::string QuestsTextGuiHelpers::GetItemTitle(const QuestObjective& questObjective) {
  // The order set by GetInventoryFilter matters here, because the front ident gives the title. A
  // filter that couldn't be read also ends in the warning below, after the error that was already
  // logged.
  auto idents = QuestGUIInternalHelpers::GetInventoryFilter(questObjective).idents;
  if (!idents || idents->empty()) {
    CustomLog::LogWarning(Format("QuestsTextGuiHelpers.GetItemTitle: questObjective {0} {1} filters == null",
                                 questObjective.ident, questObjective.type));
    return "";
  }
  if (const InventoryItemTemplate* item = LazyInjection<IInventoryLibrary>()->TryGetValue(idents->front()))
    return Localized(item->client.title);
  CustomLog::LogError("no item with ident " + idents->front());
  return "";
}

std::string QuestsTextGuiHelpers::GetDungeonTitle(const Filters& rawFilter) {
  std::optional<std::string> dungeon = QuestGUIInternalHelpers::GetDungeonIdent(rawFilter);
  return dungeon ? Localized(LocalizationUtils::GetDungeonNameKey(*dungeon)) : "";
}

std::string QuestsTextGuiHelpers::GetMapItemTitle(const shop::MapItemsFilter& filter) {
  // GetMapItem has already logged the reason for a null, so nothing is logged again.
  const MapItemTemplate* item = QuestGUIInternalHelpers::GetMapItem(filter);
  return item ? Localized(item->client.title) : "";
}

std::string QuestsTextGuiHelpers::GetBuildingTitle(const std::string& buildingIdent) {
  // The check keeps a key from being built without a building.
  return buildingIdent.empty() ? "" : Localized(LocalizationUtils::GetBuildingTitleKey(buildingIdent));
}

}  // namespace goals
