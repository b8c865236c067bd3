/*
 * Lays out the bounty board, the details of one task, and the milestone window. The windows hold
 * no rules of the game: their owner passes in the data, and clicks go back to it as events. In the
 * task window, Init fills what is common to all tasks, and then either ShowTimer or ShowDuration
 * picks the variant for a taken or a free task.
 */
#include "gui/guild/bounty/BountyWindows.h"

#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/PriceContainer.h"
#include "game/guild/bounty/BountyBoardUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/panels/ResourcePanel.h"
#include "gui/core/IGUILoader.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace guild_gui {

// ---- GuildBountyBoardWindow

void GuildBountyBoardWindow::OnCreated() {
  _infoButton->AddClickListener(this, onMilestoneInfoClick);
  _claimButton->AddClickListener(this, onClaimMilestoneRewardClick);
}

// Progress and reward take turns on the board: this method and ShowMilestoneReward each hide the
// other's container.
void GuildBountyBoardWindow::ShownMilestoneData(int32_t progress, int32_t goal) {
  SetShown(_rewardContainer, false);
  SetShown(_progressContainer, true);
  _milestoneProgress->SetProgress(progress, goal);
}

void GuildBountyBoardWindow::ShowMilestoneReward(const Reward& reward) {
  SetShown(_rewardContainer, true);
  SetShown(_progressContainer, false);
  _milestoneReward->Init(reward);
}

void GuildBountyBoardWindow::ShowRewardClaimAnimation(const std::vector<Reward>& rewards) {
  // The rewards fly from the place of the milestone's reward, so that place has to be valid when
  // this is called.
  AnimationHelper::AnimateRewardClaim(rewards, &object(), _milestoneReward->transform().position());
}

// ---- GuidBountyTaskInfoWindow

void GuidBountyTaskInfoWindow::OnCreated() {
  // The event carries the step to another task, -1 back or 1 forward. The owner chooses the task,
  // since the window knows no list.
  _previousButton->AddClickListener(this, [this] { onNext.Raise(-1); });
  _nextButton->AddClickListener(this, [this] { onNext.Raise(1); });
  _acceptButton->AddClickListener(this, onAccept);
  // The window closes by itself when the time of the task it shows runs out.
  _timer->onEnded.Add(this, &GuidBountyTaskInfoWindow::Close);
}

void GuidBountyTaskInfoWindow::Init(const GuildBountyTask& task) {
  _title->SetText(BountyBoardUtils::GetTitleLocale(task));
  _objective->SetText(BountyBoardUtils::GetObjectiveLocale(task));
  ShowDifficulty(_difficultyBackground, _difficultyText, task.difficulty());
  _points->Set(0, task.milestonePoints(), GuildBountyTask::MAX_MILESTONE_POINTS);

  const Reward* reward = task.GetReward();
  // A null pointer counts as false here, so a task without a reward hides the panel.
  SetShown(_rewardPanel, reward);
  if (reward) {
    PriceContainer price = PriceContainer::FromResource(reward->count, reward->item);
    // The type is taken from the reward itself, in place of the one that FromResource has set.
    price.type = reward->type;
    _rewardPanel->SetReward(price);
  }

  const RKBountyTask::ClientData& giver = task.clientData();
  if (!giver.main_icon.empty()) GOUtils::LoadAddressableIcon(_character, giver.main_icon);
  SetShown(_characterDialog, !giver.character_dialog.empty());
  if (!giver.character_dialog.empty()) _characterDialog->Set(Localized(giver.character_dialog));

  // Init can run again for another task, and each type of task may need a different template. The
  // old widget is therefore destroyed first, or both would lie in the same parent.
  if (_widget) _widget->object().Destroy();
  _widget = LazyInjection<IGUILoader>()->LoadWidget<BountyTaskInfoWidget>(
      _descriptionParent, BountyTaskInfoWidget::TemplateOf(task.bountyTaskType()));
  // The rest of the window is already filled at this point, so if the widget can't be loaded, only
  // the picture of the objective is lacking.
  if (!_widget) return;
  _widget->Show();
  _widget->Init(task);
}

// If the end time has already passed, Start's result isn't needed: a later frame raises onEnded,
// which closes the window.
void GuidBountyTaskInfoWindow::ShowTimer(const GuildBountyTask& task) {
  SetShown(_durationContainer, false);
  SetShown(_acceptButton, false);
  _timer->Start(task.endTime());
}

void GuidBountyTaskInfoWindow::ShowDuration(const GuildBountyTask& task) {
  // Hides the countdown and clears its end time. Otherwise the end of a task shown before could
  // close the window while a free task is on display.
  _timer->Start(0);
  SetShown(_durationContainer, true);
  SetShown(_acceptButton, true);
  // This is the time the player would get after accepting, not a time that is already running.
  _durationText->SetText(TimeUtils::ToTimeString(task.startDuration(), true));
}

void GuidBountyTaskInfoWindow::SetScroll(bool arrowActive) {
  SetShown(_previousButton, arrowActive);
  SetShown(_nextButton, arrowActive);
}

void GuidBountyTaskInfoWindow::SetProgress(int32_t progress, int32_t goal) {
  _progressBar->SetProgress(progress, goal);
}

// ---- BountyBoardMilestoneWindow

void BountyBoardMilestoneWindow::SetMilestone(int32_t progress, int32_t goal, const Reward* reward) {
  _progressBar->SetProgress(progress, goal);
  SetShown(_reward, reward);
  if (reward) _reward->InitLight(*reward, true);
}

}  // namespace guild_gui
