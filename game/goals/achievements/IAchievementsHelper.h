#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/goals/achievements/IAchievementManager.h"

namespace localisation {
class ILocalization;
}

namespace goals {

struct AchievementGroupItemViewModel {
  const AchievementGroupTemplate* template_ = nullptr;  // not null in results of IAchievementsHelper
  std::string achievementGroupId;
  int32_t totalAchievementsCount = 0;
  int32_t completedAchievementsCount = 0;  // includes those whose rewards aren't claimed yet
};

// What the windows show about groups of achievements. Unknown groups give an error in the log and nullopt.
class IAchievementsHelper {
 public:
  using Group = std::optional<AchievementGroupItemViewModel>;
  virtual ~IAchievementsHelper() = default;

  virtual Group CreateAchievementGroupItemViewModel(const AchievementWrapper& wrapper) const = 0;
  virtual Group CreateAchievementGroupItemViewModel(
      const std::string& groupId, const std::vector<AchievementPtr>& achievements) const = 0;
  virtual Group CreateAchievementGroupItemViewModel(const std::string& groupId) const = 0;
  // The path of the icon of the achievement's group, or an empty text.
  virtual std::string GetAchievementIcon(const AchievementTemplate* template_) const = 0;
};

struct AchievementTools {
  static constexpr std::string_view SubHeaderLocKey = "gui/window/achievements/group_sub_tittle",
                                    CounterWithColor = "<#{0}>{1}</color>", UpgradableTag = "upgradable";
  // For these types of objectives, the number in the achievement's description can come from
  // AchievementGoalData::additionalData.
  static constexpr std::string_view OpenBlueprintGoalType = "open_blueprint",
                                    FinishSingleDungeonHazardsType = "finish_single_dungeon_hazards";

  // A text with the number of completed and of all achievements in the group; green if all are completed.
  static std::string GetAchievementGroupSubHeader(const AchievementGroupItemViewModel& viewModel,
                                                  const localisation::ILocalization& localization);
};

}  // namespace goals
