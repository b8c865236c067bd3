/*
 * Draws the header from the data of the pass. Init creates the sections of the bar once and then
 * calls Refresh, which can run again whenever the pass changes and only repaints what exists. The
 * time comes separately, through SetTimerText.
 */
#include "gui/rewards/pass/BattlePassHeaderWidget.h"

#include "engine/ui/Text.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

void BattlePassHeaderWidget::Init(const RKBattlePass& battlePass) {
  // The last day has no section: a duration of 8 gives 7 sections, and the counter stops at 7/7.
  CreateProgressSectors(battlePass.duration - 1);
  Refresh(battlePass);
}

void BattlePassHeaderWidget::Refresh(const RKBattlePass& battlePass) {
  int32_t last = battlePass.duration - 1, today = std::min(battlePass.current_day, last);
  _progressCounter->SetText(Format("{0}<size=30>/{1}</size>", today, last));
  for (int32_t number = 1; const Ref<CustomProgressBar>& sector : _daysProgress) {
    const BattlePassDay* day = battlePass.days.Find(std::to_string(number));
    if (!day) CustomLog::LogError(Format("The battle pass {0} has no day {1}", battlePass.id, number));
    bool isComplete = day && day->is_complete;
    // A goal below 1 shows an empty section and avoids a division by zero. A complete day is full
    // whatever its counter says, and 3 of 4 gives 0.75.
    sector->SetProgress(!day || day->goal < 1 ? 0 : isComplete ? 1 : float(day->current) / float(day->goal));
    // This is the loop's only increment: it compares the old number and then moves on to the next
    // day.
    sector->SetBarColor(number++ < today && !isComplete ? _notCompletedEndedDayProgressColor
                                                        : _normalProgressColor);
  }
  ShowFinalRewards(battlePass.final_rewards);
}

void BattlePassHeaderWidget::CreateProgressSectors(int32_t daysCount) {
  // The template itself serves as day 1, so 7 days need 6 copies. A second call would forget the
  // earlier copies but leave them in the scene.
  _daysProgress = {_progressBarTemplate};
  while (std::ssize(_daysProgress) < daysCount)
    _daysProgress.push_back(_progressBarTemplate->object().Copy(_templatesRoot)->Get<CustomProgressBar>());
}

void BattlePassHeaderWidget::ShowFinalRewards(const RKFinalReaward& rewards) {
  // The fixed indexes below rely on this size. Each track shows only its first reward, and if one
  // is missing neither slot is changed.
  if (_rewardItems.size() != MAX_REWARDS)
    return CustomLog::LogError(Format("_rewardItems must contains {0} elements!", MAX_REWARDS));
  if (rewards.free_rewards.empty())
    return CustomLog::LogError("Can't get any free reward from final reward!");
  if (rewards.premium_rewards.empty())
    return CustomLog::LogError("Can't get any prem reward from final reward!");
  for (const auto& item : _rewardItems) item->object().SetActive(true);
  _rewardItems[0]->Init(rewards.free_rewards.front(), false);
  _rewardItems[1]->Init(rewards.premium_rewards.front(), true);
}

void BattlePassHeaderWidget::SetTimerText(const std::string& text) { _timerText->SetText(text); }

}  // namespace rewards_gui
