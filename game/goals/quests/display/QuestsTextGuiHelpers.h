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

// What an objective is about, for its texts and its icon.
struct QuestGUIInternalHelpers {
  static std::optional<ResourceType> GetResourceType(const QuestObjective& questObjective);
  static std::optional<std::string> GetDungeonIdent(const Filters& rawFilter);
  // The piece of furniture that the filter names. Null, with an error in the log, when it names none that
  // exists.
  static const MapItemTemplate* GetMapItem(const shop::MapItemsFilter& filter);
  // A filter that can't be read is logged, and selects everything.
  static inventory::InventoryFilter GetInventoryFilter(const QuestObjective& questObjective);
};

// The name of what an objective is about, in the player's language; empty when nothing fits.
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
