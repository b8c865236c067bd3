#pragma once

#include "gui/rewards/pass/BattlePassHeaderWidget.h"
#include "gui/widgets/timers/TimeLeft.h"

namespace commands {
class ISchedulerService;
}

namespace rewards_gui {

// Fills the header of the pass's window, and counts down to the end of the pass.
class BattlePassHeaderPresenter final : public Tracked {
 public:
  static constexpr const char* BATTLE_PASS_REMAIN_TIMER = "battle_pass_remain_timer";
  static constexpr double DaysToSecMultiplier = 86400;
  explicit BattlePassHeaderPresenter(ISchedulerService& scheduler) : _scheduler(scheduler) {}

  void Bind(const Ref<BattlePassHeaderWidget>& widget, const RKBattlePass& pass);
  void Refresh(const RKBattlePass& pass) { _battlePassHeaderWidget->Refresh(pass); }
  void Clear();

 private:
  void SetTimerText(double seconds);

  ISchedulerService& _scheduler;
  Ref<BattlePassHeaderWidget> _battlePassHeaderWidget;
  TimeLeft _battlePassMainTimer;
};

}  // namespace rewards_gui
