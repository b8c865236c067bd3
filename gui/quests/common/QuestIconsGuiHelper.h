#pragma once

#include <string>
#include <vector>

#include "core/commands/payloads/quests/QuestPayloads.h"
#include "engine/assets/Assets.h"
#include "game/data/PriceContainer.h"

namespace engine {
class Sprite;
}
namespace inventory {
struct InventoryFilter;
}
namespace shop {
struct MapItemsFilter;
}

namespace quests_gui {

// The icons for those types of objectives that have the same icon in all quests.
struct StaticQuestIconsConfig : SettingsAsset {
  static constexpr std::string_view LoadPath = "Settings/StaticQuestIconsConfig";
  struct QuestIconPair {
    QuestObjective::Type type = QuestObjective::Type::unknown;
    Ref<Sprite> icon;
    FIELDS(type, icon)
  };
  std::vector<QuestIconPair> questIcons;
  FIELDS(questIcons)
};

// Finds the icon of a quest. Without a suitable icon, the address is empty.
struct QuestIconsGuiHelper {
  static constexpr const char *PremiumBattlePassIcon = "Content/Icons/BattlePass/PremPass_small",
                              *CommonBattlePassIcon = "Content/Icons/BattlePass/BasicPass";

  static const StaticQuestIconsConfig& staticIconsConfig();
  // Returns none if the objective's type has no fixed icon.
  static Ref<Sprite> TryLoadQuestStaticConfigIcon(const QuestObjective& questObjective);
  // Returns the quest's own icon. If the quest has none, returns the icon of its objective. `questObjective`
  // may be null.
  static std::string GetQuestIconFullPath(const QuestData::ClientData& clientData,
                                          const QuestObjective* questObjective);
  static std::string GetObjectiveIconFullPath(const QuestObjective& questObjective);

  static std::string GetCollectResourceIconFullPath(const QuestObjective& objective);
  static std::string GetInventoryItemFullPath(const inventory::InventoryFilter& filter);
  static std::string GetDungeonIconFullPath(const Filters& rawFilter);
  static std::string GetMapItemIconFullPath(const shop::MapItemsFilter& filter);
  static std::string GetQuestHireHeroIconFullPath();
  static std::string GetReagentItemFullPath(const QuestObjective& questObjective);
  static std::string GetSkillTreeIconPath(const QuestObjective& questObjective);
};

}  // namespace quests_gui
