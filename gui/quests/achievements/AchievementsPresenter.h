#pragma once

#include "gui/core/Presenter.h"
#include "gui/quests/achievements/AchievementItemView.h"
#include "gui/quests/achievements/AchievementWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace quests_gui {

// Lists the groups of achievements by priority, and opens the group that the player taps.
class AchievementGroupsPresenter final : public Presenter {
 public:
  AchievementGroupsPresenter(IAchievementManager& achievementManager, IAchievementsHelper& achievementsHelper)
      : _achievementManager(achievementManager), _achievementsHelper(achievementsHelper) {}
  void ShowWindow();

 private:
  std::vector<AchievementGroupItemViewModel> LoadData() const;

  IAchievementManager& _achievementManager;
  IAchievementsHelper& _achievementsHelper;
  Carousel<AchievementGroupItemViewModel, AchievementGroupItemView> _groups;
};

// Lists a group's achievements, and claims their rewards. Rewards to claim come first, claimed ones last.
class AchievementsPresenter final : public Presenter {
 public:
  AchievementsPresenter(IAchievementManager& achievementManager, IAchievementsHelper& achievementsHelper)
      : _achievementManager(achievementManager), _achievementsHelper(achievementsHelper) {}
  // If `ident` is set, scrolls to this achievement.
  void ShowWindow(const IAchievementsHelper::Group& groupItemViewModel, const std::string& ident = {});

 private:
  std::vector<AchievementPtr> LoadData() const;
  void Claim(const AchievementPtr& achievement) {
    _achievementManager.CollectAchievement(achievement->ident());
  }
  void OnAchievementCollected(const std::string& ident);

  IAchievementManager& _achievementManager;
  IAchievementsHelper& _achievementsHelper;
  std::string _groupId;
  Ref<AchievementsWindow> _window;
  Carousel<AchievementPtr, AchievementItemView> _rows;
};

}  // namespace quests_gui
