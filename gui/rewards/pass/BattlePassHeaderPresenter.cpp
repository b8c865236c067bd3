#include "gui/rewards/pass/BattlePassHeaderPresenter.h"

#include "core/commands/ISchedulerService.h"
#include "core/commands/TimeUtils.h"

namespace rewards_gui {

void BattlePassHeaderPresenter::Bind(const Ref<BattlePassHeaderWidget>& widget, const RKBattlePass& pass) {
  _battlePassHeaderWidget = widget;
  widget->Init(pass);
  double end = pass.started_at + pass.duration * DaysToSecMultiplier;
  std::shared_ptr<Timer> timer =
      _scheduler.TryGetTimer(BATTLE_PASS_REMAIN_TIMER);  // the bank's offer has it too
  if (!timer) timer = _scheduler.Register(BATTLE_PASS_REMAIN_TIMER, end, pass.started_at, {});
  _battlePassMainTimer.Follow(timer, {this, &BattlePassHeaderPresenter::SetTimerText});
}

void BattlePassHeaderPresenter::SetTimerText(double seconds) {
  if (_battlePassHeaderWidget) _battlePassHeaderWidget->SetTimerText(TimeUtils::ToTimeString(seconds, false));
}

void BattlePassHeaderPresenter::Clear() {
  _battlePassMainTimer.Stop();
  _scheduler.ForceKillTimer(BATTLE_PASS_REMAIN_TIMER);
}

}  // namespace rewards_gui
