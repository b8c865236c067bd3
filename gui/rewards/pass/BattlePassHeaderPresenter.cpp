/*
 * Hands the pass to the header widget and passes each tick of the manager's remaining-time timer
 * to it as text. Bind must run before Refresh, which uses the widget without a check.
 */
#include "gui/rewards/pass/BattlePassHeaderPresenter.h"

#include "core/commands/time/TimeUtils.h"

namespace rewards_gui {

void BattlePassHeaderPresenter::Bind(const Ref<BattlePassHeaderWidget>& widget, const RKBattlePass& pass) {
  _battlePassHeaderWidget = widget;
  widget->Init(pass);
  _battlePassMainTimer.Follow(_battlePassManager.remainTimer(),
                              {this, &BattlePassHeaderPresenter::SetTimerText});
}

void BattlePassHeaderPresenter::SetTimerText(double seconds) {
  if (_battlePassHeaderWidget) _battlePassHeaderWidget->SetTimerText(TimeUtils::ToTimeString(seconds, false));
}

}  // namespace rewards_gui
