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

// Shows the guild's tasks, and the points towards the next reward (the milestone), or a reward to collect.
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

// The details of one task. If nobody has taken it, the player can, and arrows lead to the other free
// tasks.
class GuidBountyTaskInfoWindow final : public GuildDialog {
 public:
  Event<int /*shift*/> onNext;
  Event<> onAccept;

  void Init(const GuildBountyTask& task);
  // After Init, call ShowTimer if a member has taken the task, otherwise ShowDuration.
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

// Shows the guild's next reward (the milestone), and each member's points towards it.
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
