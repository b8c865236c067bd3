#pragma once

#include "gui/quests/list/IQuestViewItem.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"
#include "gui/widgets/timers/TimeLeft.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class CustomProgressBar;
class GUIAnimationSetter;
class NotificationView;
}  // namespace gui

namespace quests_gui {

class QuestIconWidget;
class QuestRewardWidget;

// Shows one task of a quest that has several tasks.
class SubTaskWidget final : public UIElement {
 public:
  void Init(const IGoal& goal, const QuestObjective& objective);

 private:
  void SetIcon(const IGoal& goal, const QuestObjective& objective);

  AUTHORED(Image, _icon);
  AUTHORED(Text, _description);
  AUTHORED(Text, _progress);
  SETTING(float, _completedAlpha, 0.3f);
  SETTING(Ref<Sprite>, _completedIcon);
  SETTING(Ref<Sprite>, _defaultIcon);
};

// The card of a common quest, a story quest, or a quest from the guild's bounty board.
class QuestViewItem final : public BaseScrollElement, public IQuestViewItem {
 public:
  static constexpr const char *NormalLoadPath = "Views/CarouselItems/QuestViewItem",
                              *StoryLoadPath = "Views/CarouselItems/StoryQuestViewItem",
                              *BountyBoardLoadPath = "Views/CarouselItems/BountyBoardQuestViewItem";
  static constexpr std::string_view GuildMissionTitle = "window/tasks/guild_mission";

  void Init(const QuestViewModel& viewModel) override;
  // At the end, raises `animationFinished` with the claimed quest, even if the card was reused.
  void StartAnimation() override;
  void OnDispose() override;

 private:
  void OnCreated() override;
  void OnClearResources() override { _timer.Stop(); }
  void OnSelect();
  void ShowRewardTooltip();
  void SetDefaults(const Quest& quest);
  void ShowSubTasks(const Quest& quest);
  void SetTimerText(double seconds);
  void ResetAnimation();
  void FinishAnimation(const QuestPtr& claimed);
  void LockScene(bool isAdd);

  OPTIONAL(Text, _storyQuestTitle);
  AUTHORED(QuestIconWidget, _iconWidget);
  AUTHORED(Text, _title);
  SETTING(float, _completedAlpha, 0.3f);  // the title's opacity when the quest is complete
  OPTIONAL(SceneObject, _timerPanel);
  OPTIONAL(Text, _timerText);
  AUTHORED(QuestRewardWidget, _questReward);
  AUTHORED(ButtonProxy, _selector);
  AUTHORED(ButtonProxy, _tooltipButton);
  AUTHORED(Image, _paperBackgroundImage);
  AUTHORED(Image, _substrateBackgroundImage);
  AUTHORED(NotificationView, _notification);
  SETTING(QuestBackgroundVariants, _backgroundVariants);
  AUTHORED_LIST(SubTaskWidget, _subTaskWidgets, 4);
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(SceneObject, _claimReward);
  AUTHORED(CanvasGroup, _animationRoot);
  AUTHORED(GUIAnimationSetter, _animationSetter);

  QuestPtr _quest;
  Vector3 _rewardSlotPos;  // where the reward was before the card began to shrink
  TimeLeft _timer;
};

}  // namespace quests_gui
