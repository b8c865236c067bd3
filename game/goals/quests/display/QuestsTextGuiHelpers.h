#pragma once

#include <optional>
#include <string>

#include "core/commands/payloads/quests/QuestObjective.h"
#include "game/data/PriceContainer.h"
#include "game/data/ResourceType.h"

namespace data {
struct MapItemTemplate;
}
namespace inventory {
struct InventoryFilter;
}
namespace shop {
struct MapItemsFilter;
}

namespace goals {

// Finds the item, building or dungeon of an objective, for its texts and icon.
struct QuestGUIInternalHelpers {
  static std::optional<ResourceType> GetResourceType(const QuestObjective& questObjective);
  static std::optional<std::string> GetDungeonIdent(const Filters& rawFilter);
  // The piece of furniture that the filter names. If there is none, logs an error and returns null.
  static const MapItemTemplate* GetMapItem(const shop::MapItemsFilter& filter);
  // If the filter can't be read, logs an error and returns a filter that selects everything.
  static inventory::InventoryFilter GetInventoryFilter(const QuestObjective& questObjective);
};

// The localised name of an objective's item, building or dungeon, or an empty text.
struct QuestsTextGuiHelpers {
  static std::string GetResourceTitle(const QuestObjective& questObjective);
  static std::string GetReagentTitle(const QuestObjective& questObjective);
  static std::string GetTreeItemTitle(const QuestObjective& questObjective);
  static std::string GetItemTitle(const QuestObjective& questObjective);
  static std::string GetDungeonTitle(const Filters& rawFilter);
  static std::string GetMapItemTitle(const shop::MapItemsFilter& filter);
  static std::string GetBuildingTitle(const std::string& buildingIdent);
  static std::string GetHeroesMinLevelCountNameInjection(const QuestObjective& questObjective) {
    return questObjective.item;
  }
};

}  // namespace goals
