/*
 * Declares the two achievement windows and the card that stands for a group. The windows hold the
 * lists, but the presenters fill them: they bind a Carousel to carouselView and listen to the
 * events of its rows.
 */
#pragma once

#include "game/goals/achievements/IAchievementsHelper.h"
#include "gui/core/GUIDialog.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class NotificationView;
class ScrollRectCarouselView;
}  // namespace gui

namespace quests_gui {

// Shows a card for each group of achievements.
class AchievementGroupsWindow final : public GUIDialog {
 public:
  // Public because AchievementGroupsPresenter attaches its carousel to it.
  AUTHORED(ScrollRectCarouselView, carouselView);
};

class AchievementGroupItemView final : public BaseScrollElement {
 public:
  // Carries no group; the presenter's carousel adds the card's model when it passes the click on.
  Event<> onClick;
  void SetModel(const AchievementGroupItemViewModel& viewModel);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _button);
  AUTHORED(Image, _progressBar);
  AUTHORED(Text, _header);
  AUTHORED(Text, _subHeader);
  AUTHORED(Image, _icon);
  AUTHORED(NotificationView, _notification);
};

// Shows the achievements of one group.
class AchievementsWindow final : public GUIDialog {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);
  void Init(const AchievementGroupItemViewModel& groupItemViewModel);
  void SetCompletedAchievementCount(const AchievementGroupItemViewModel& viewModel);

 private:
  AUTHORED(Text, _header);
  AUTHORED(Text, _subHeader);
  AUTHORED(Image, _icon);
};

}  // namespace quests_gui
