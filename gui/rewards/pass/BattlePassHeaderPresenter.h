#pragma once

#include "gui/rewards/pass/BattlePassHeaderWidget.h"
#include "gui/widgets/timers/TimeLeft.h"

namespace rewards_gui {

// Fills the header in the window of the battle pass, and counts down to the end of the pass.
class BattlePassHeaderPresenter final : public Tracked {
 public:
  explicit BattlePassHeaderPresenter(IBattlePassManager& battlePassManager)
      : _battlePassManager(battlePassManager) {}

  void Bind(const Ref<BattlePassHeaderWidget>& widget, const RKBattlePass& pass);
  void Refresh(const RKBattlePass& pass) { _battlePassHeaderWidget->Refresh(pass); }

 private:
  void SetTimerText(double seconds);

  IBattlePassManager& _battlePassManager;
  Ref<BattlePassHeaderWidget> _battlePassHeaderWidget;
  TimeLeft _battlePassMainTimer;
};

}  // namespace rewards_gui
