#pragma once

#include "gui/goals/dialogs/CharacterDialogWindow.h"
#include "gui/guild/GuildDialog.h"
#include "gui/guild/bounty/BountyWidgets.h"
#include "gui/quests/common/QuestIconWidget.h"
#include "gui/quests/list/IQuestViewItem.h"

namespace gui {
class CustomProgressBar;
class ResourcePanel;
class ScrollRectCarouselView;
}  // namespace gui

namespace guild_gui {

// Shows the tasks, and above them the milestone's progress, or a reward that the player can collect.
class GuildBountyBoardWindow final : public GuildDialog {
 public:
  Event<> onMilestoneInfoClick, onClaimMilestoneRewardClick;
  AUTHORED(ScrollRectCarouselView, carouselView);
  SETTING(quests_gui::QuestBackgroundVariants, backgroundVariants);

  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel | TopBarMode::guildcoin;
  }
  void ShownMilestoneData(int32_t progress, int32_t goal);
  void ShowMilestoneReward(const Reward& reward);
  void ShowRewardClaimAnimation(const std::vector<Reward>& rewards);

 private:
  void OnCreated() override;

  AUTHORED(SceneObject, _progressContainer);
  AUTHORED(CustomProgressBar, _milestoneProgress);
  AUTHORED(ButtonProxy, _infoButton);
  AUTHORED(SceneObject, _rewardContainer);
  AUTHORED(quests_gui::QuestRewardWidget, _milestoneReward);
  AUTHORED(ButtonProxy, _claimButton);
};

// One task in full. A free one can be taken, and arrows lead to the other free ones.
class GuidBountyTaskInfoWindow final : public GuildDialog {
 public:
  Event<int /*shift*/> onNext;
  Event<> onAccept;

  void Init(const GuildBountyTask& task);
  // After Init, call ShowTimer for a task that is taken, or ShowDuration for a free one.
  void ShowTimer(const GuildBountyTask& task);
  void ShowDuration(const GuildBountyTask& task);
  void SetScroll(bool arrowActive);
  void SetProgress(int32_t progress, int32_t goal);

 private:
  void OnCreated() override;

  AUTHORED(Text, _title);
  AUTHORED(Text, _objective);
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(Image, _character);
  AUTHORED(goals_gui::CharacterDialogWidget, _characterDialog);
  AUTHORED(SceneObject, _descriptionParent);
  AUTHORED(Image, _difficultyBackground);
  AUTHORED(Text, _difficultyText);
  AUTHORED(AutoSpawnIndicators, _points);
  AUTHORED(ResourcePanel, _rewardPanel);
  AUTHORED(SceneObject, _durationContainer);
  AUTHORED(Text, _durationText);
  AUTHORED(BountyCountdown, _timer);
  AUTHORED(ButtonProxy, _acceptButton);
  AUTHORED(ButtonProxy, _previousButton);
  AUTHORED(ButtonProxy, _nextButton);

  Ref<BountyTaskInfoWidget> _widget;
};

// Shows the milestone's progress, its reward, and who has added points.
class BountyBoardMilestoneWindow final : public GuildDialog {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);
  void SetMilestone(int32_t progress, int32_t goal, const Reward* reward);
  void SetEmpty(bool isEmpty) { _empty->SetActive(isEmpty); }

 private:
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(quests_gui::QuestRewardWidget, _reward);
  AUTHORED(SceneObject, _empty);
};

}  // namespace guild_gui
