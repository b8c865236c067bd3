#pragma once

#include <span>

#include "game/data/Reward.h"
#include "gui/core/GUIDialog.h"

namespace gui {
class RewardShowSettings;
class ScrollRectCarouselView;
}  // namespace gui

namespace quests_gui {

// Shows all quests that the player may see, as a column of cards.
class QuestsWindow final : public GUIDialog {
 public:
  TopBarMode uiTopBarMode() const override;
  const Ref<ScrollRectCarouselView>& carouselView() const { return _carouselView; }
  void SetEmpty(bool isEmpty) { _emptyGroup->SetActive(isEmpty); }
  void AnimateReward(std::span<const Reward> rewards, const Vector3& rewardSlotPos,
                     const RewardShowSettings& rewardShowSettings);

 private:
  AUTHORED(ScrollRectCarouselView, _carouselView);
  AUTHORED(SceneObject, _emptyGroup);
  SETTING(Vector3, _rewardOffset);  // the distance from one flying icon to the next
  SETTING(float, _rewardDelay, 0.1f);
};

}  // namespace quests_gui
