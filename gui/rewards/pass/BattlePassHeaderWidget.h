#pragma once

#include "gui/controls/GUISettings.h"
#include "gui/rewards/pass/BattlePassRewardWidgets.h"

namespace gui {
class CustomProgressBar;
}

namespace rewards_gui {

// Shows the battle pass's progress on a bar with a section for each day except the last one, the remaining
// time, and the final rewards.
class BattlePassHeaderWidget final : public UIElement {
 public:
  static constexpr size_t MAX_REWARDS = 2;

  void Init(const RKBattlePass& battlePass);  // call this function only once
  void Refresh(const RKBattlePass& battlePass);
  void SetTimerText(const std::string& text);

 private:
  void CreateProgressSectors(int32_t daysCount);
  void ShowFinalRewards(const RKFinalReaward& rewards);

  AUTHORED(Text, _progressCounter);
  AUTHORED(Text, _timerText);
  AUTHORED_LIST(BattlePassRewardItem, _rewardItems, 2);  // first the free reward, then the premium one
  AUTHORED(SceneObject, _templatesRoot);
  AUTHORED(CustomProgressBar, _progressBarTemplate);  // the first section of the progress bar
  SETTING(Color, _normalProgressColor, Rgb(0xFFBC09));
  SETTING(Color, _notCompletedEndedDayProgressColor, Rgb(0x3C3631));
  std::vector<Ref<CustomProgressBar>> _daysProgress;
};

}  // namespace rewards_gui
