/*
 * Fills the rows of today's tasks, and the title and timer above them. The base row sets the title
 * and icon; the open row adds a progress bar, and the finished row adds only a check. The timer
 * calls back into SetTimerText with the time that is left.
 */
#include "gui/rewards/pass/BattlePassQuestsListWidget.h"

#include "core/commands/time/TimeUtils.h"
#include "engine/ui/Text.h"
#include "game/goals/quests/display/QuestsGUIHelper.h"
#include "gui/localisation/Texts.h"
#include "gui/quests/common/QuestIconWidget.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

using goals::QuestsGUIHelper;

void IBattlePassTaskItem::SetModel(const BattlePassTaskViewModel& viewModel) {
  _title->SetText(QuestsGUIHelper::GetLocalizedDescription(viewModel.questObjective));
  _icon->Init(viewModel.clientData, &viewModel.questObjective);
}

void BattlePassTaskItem::SetModel(const BattlePassTaskViewModel& viewModel) {
  // A mismatch means that the wrong prefab was chosen for the task. The row is then left as it
  // was, before the base class writes anything.
  if (viewModel.isCompleted)
    return CustomLog::LogError("The row of an open quest is used for a completed one");
  IBattlePassTaskItem::SetModel(viewModel);
  // The title and icon are already set here, so a task without a goal still shows them, and only
  // its bar isn't updated.
  if (!viewModel.goal) return CustomLog::LogError("Can't init progressbar! Goal is null!");
  auto [current, max] = QuestsGUIHelper::ConvertToProgressBarProgress(*viewModel.goal);
  _progressBar->SetProgress(current, max);
}

void BattlePassTaskDoneItem::SetModel(const BattlePassTaskViewModel& viewModel) {
  if (!viewModel.isCompleted)
    return CustomLog::LogError("The row of a completed quest is used for an open one");
  IBattlePassTaskItem::SetModel(viewModel);
}

void BattlePassQuestsListWidget::SetTittle(int32_t completedQuests, int32_t totalQuests) {
  _title->SetText(Localized(BattlePassTitle) +
                  Format(" <size=48><color=#FFF9EE>{0}/{1}</size>", completedQuests, totalQuests));
}

void BattlePassQuestsListWidget::BindTimer(const std::shared_ptr<Timer>& dayTimer) {
  // The presenter calls this on each refresh, so the label moves on to the timer of the new day.
  _dayTimer.Follow(dayTimer, {this, &BattlePassQuestsListWidget::SetTimerText});
}

void BattlePassQuestsListWidget::SetTimerText(double duration) {
  _timeValue->SetText(TimeUtils::ToOneDigitTimer(duration));
}

}  // namespace rewards_gui
