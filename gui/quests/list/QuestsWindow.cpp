/*
 * Combines the top bar's items as flags for the quest window, and passes claimed rewards on to the
 * shared claim animation together with the offset and delay that are set on this window.
 */
#include "gui/quests/list/QuestsWindow.h"

#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace quests_gui {

TopBarMode QuestsWindow::uiTopBarMode() const {
  using enum TopBarMode;
  return hard | soft | energy | menu | playerLevelIntreactive | playerLevel;
}

void QuestsWindow::AnimateReward(std::span<const Reward> rewards, const Vector3& rewardSlotPos,
                                 const RewardShowSettings& rewardShowSettings) {
  AnimationHelper::AnimateRewardClaim(rewards, &object(), rewardSlotPos, rewardShowSettings, _rewardOffset,
                                      _rewardDelay);
}

}  // namespace quests_gui
