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
  const AchievementGroupTemplate* template_ = nullptr;  // never null
  std::string achievementGroupId;
  int32_t totalAchievementsCount = 0;
  int32_t completedAchievementsCount = 0;  // claimed or not
};

// Sorts achievements into the groups by which they are shown. One without a group in the data is logged, and
// returns none.
class IAchievementsHelper {
 public:
  using Group = std::optional<AchievementGroupItemViewModel>;
  virtual ~IAchievementsHelper() = default;

  virtual Group CreateAchievementGroupItemViewModel(const AchievementWrapper& wrapper) const = 0;
  virtual Group CreateAchievementGroupItemViewModel(
      const std::string& groupId, const std::vector<AchievementPtr>& achievements) const = 0;
  // Works also for a group in which the player has no achievement.
  virtual Group CreateAchievementGroupItemViewModel(const std::string& groupId) const = 0;
  // The address of the icon of the achievement's group, or empty.
  virtual std::string GetAchievementIcon(const AchievementTemplate* template_) const = 0;
};

struct AchievementTools {
  static constexpr std::string_view SubHeaderLocKey = "gui/window/achievements/group_sub_tittle",
                                    CounterWithColor = "<#{0}>{1}</color>", UpgradableTag = "upgradable";
  // The objectives whose descriptions show their `additionalData`.
  static constexpr std::string_view OpenBlueprintGoalType = "open_blueprint",
                                    FinishSingleDungeonHazardsType = "finish_single_dungeon_hazards";

  // How many achievements of the group are done, and how many there are; in green once all are done.
  static std::string GetAchievementGroupSubHeader(const AchievementGroupItemViewModel& viewModel,
                                                  const localisation::ILocalization& localization);
};

}  // namespace goals
