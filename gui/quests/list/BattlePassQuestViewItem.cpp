/*
 * Fills the two battle pass cards of the quests window from a view model: one for a single task
 * and one for the current day. The task card can work from saved data when its quest is over,
 * while the day card reads the live quest and the battle pass manager. Both swap the progress bar
 * for a finished look once the quest is completed. Init may run again with another quest, so it
 * sets the visible parts anew.
 */
#include "gui/quests/list/BattlePassQuestViewItem.h"

#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/goals/quests/display/QuestsGUIHelper.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/quests/common/QuestIconWidget.h"
#include "gui/quests/common/QuestIconsGuiHelper.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/Collections.h"

namespace quests_gui {

void BattlePassQuestViewItem::Init(const QuestViewModel& viewModel) {
  if (!viewModel.quest) return CustomLog::LogError("Null empty quest");
  const Quest& quest = *viewModel.quest;
  bool isOver = quest.completed() || !quest.firstObjective();
  // A quest that is over may no longer have the objective from which its texts and progress come,
  // so the saved copy is used if there is one. A running quest is read directly, since the copy
  // could show old progress.
  QuestInfo info = isOver && viewModel.questInfo ? *viewModel.questInfo : QuestInfo(quest);
  info.isComplete |= quest.completed();  // the quest may have been completed while the window was open
  _title->SetText(info.title);
  _iconWidget->Init(info);
  // The bar's parent is switched, so whatever surrounds the bar disappears with it.
  _progressBar->object().parent()->SetActive(!info.isComplete);
  _progressBar->SetProgress(info.currentProgress, info.maxProgress);
  _notification->SetPattern(NotificationHelper::GetNameForBattlePassQuestNew(quest.ident()));
  _back->SetSprite(GetRandomElement(_backgroundVariants.BattlePassBackVariants));
}

// ---- BattlePassMainQuestViewItem

void BattlePassMainQuestViewItem::OnCreated() { _selector->AddClickListener(this, onClick); }

void BattlePassMainQuestViewItem::Init(const QuestViewModel& viewModel) {
  if (!viewModel.quest) return CustomLog::LogError("Null empty quest");
  const Quest& quest = *viewModel.quest;
  LazyInjection<rewards::IBattlePassManager> battlePassManager;
  _back->SetSprite(GetRandomElement(_backgroundVariants.BattlePassBackVariants));
  _notification->SetPattern(NotificationHelper::GetNameForBattlePassQuestRewardReadyPattern());
  _title->SetText(QuestsGUIHelper::GetLocalizedTitle(quest));

  std::shared_ptr<Timer> timer = battlePassManager->dayTimer();
  // Without a day timer the whole row is hidden, so no old time stays visible.
  _timerRow->SetActive(bool(timer));
  _dayTimer.Follow(timer, {this, &BattlePassMainQuestViewItem::SetTimerText});

  _progressBar->object().parent()->SetActive(!quest.completed());
  _titleReward->object().SetActive(quest.completed());
  // A completed day needs no goal, so the method ends here. The text asks the player to claim the
  // reward until the day's rewards are claimed, then says that the quest is done.
  if (quest.completed())
    return _titleReward->SetText(Localized(battlePassManager->DayRewardsClaimed() ? QuestDone : GetReward));
  if (!quest.firstGoal()) return CustomLog::Log("Can't get goal for quest id: " + quest.ident());
  auto [current, max] = QuestsGUIHelper::ConvertToProgressBarProgress(*quest.firstGoal());
  _progressBar->SetProgress(current, max);
}

void BattlePassMainQuestViewItem::SetTimerText(double seconds) {
  _timerText->SetText(TimeUtils::ToTimeStringHoursMinutes(seconds));
}

// Init doesn't touch `_icon`, so the card's owner has to call this as well, and again if the pass
// changes between common and premium.
void BattlePassMainQuestViewItem::SetBattlePassIcon(bool isPremium) {
  GOUtils::LoadAddressableIcon(
      _icon,
      isPremium ? QuestIconsGuiHelper::PremiumBattlePassIcon : QuestIconsGuiHelper::CommonBattlePassIcon,
      {.isPool = true});
}

}  // namespace quests_gui
