#pragma once

#include <deque>

#include "engine/motion/Tween.h"
#include "gui/core/GUIDialog.h"

namespace rewards_gui {

class BoosterRewardItem;
class IBoosterRewardItem;
class SpecialBoosterRewardView;

// Shows the rewards of a loot box. Each reward flies to the middle of the screen, stays there for a moment,
// and then moves to a table with two columns. When all rewards are on the table, the window can be closed.
class BoosterRewardsWindow final : public GUIDialog {
 public:
  // Called once, when the reward is on the table. The argument tells whether the player has skipped the
  // reward's animation.
  using OnShown = Delegate<bool>;

  void ShowReward(const Vector3& spawnPoint, const Ref<BoosterRewardItem>& item, OnShown onRewardShown);
  void ShowReward(const Vector3& spawnPoint, const Ref<SpecialBoosterRewardView>& view,
                  OnShown onRewardShown);
  void OnAllRewardShown(bool skip);

  SETTING(float, onScreenWaitTime, 1);
  SETTING(float, onScreenFlyTime, 1);
  SETTING(float, fromScreenFlyTime, 0.5f);
  SETTING(float, skipFlyTime, 0.01f);
  SETTING(float, generalClaimButtonShowDelay, 0.5f);
  SETTING(float, specialRewardClaimButtonShowDelay, 0.5f);

 private:
  struct AnimationBinding {
    Ref<IBoosterRewardItem> item;
    Ref<RectTransform> rect;
    OnShown onShow;
    Sequence animation;
    bool canSkip = false;
  };

  void OnCreated() override;
  void FixOnScreen(bool skip);
  void PerformSkip();
  void OnSpecialRewardClaimed(SpecialBoosterRewardView& view);
  void GoToTable(bool wasSkipped);
  void MakeRoom(size_t index);
  Vector2 GetRewardPosition(size_t index) const;

  AUTHORED(ButtonProxy, _skipButton);
  AUTHORED(RectTransform, _rewardAnchor);
  SETTING(float, _rewardLineOffset, -250);
  SETTING(float, _rewardCellOffset, 300);
  AUTHORED(SceneObject, _previewConnector);
  AUTHORED(SceneObject, _rewardContainer);
  AUTHORED(Transform, _onScreenPreviewPos);
  SETTING(Vector3, _onScreenPreviewScale, 2, 2, 1);
  SETTING(Vector3, _flyOffset);
  AUTHORED(SceneObject, _idleBackgroundContentPosition);
  // The rewards from the box. All except the last one are already in the table.
  std::deque<AnimationBinding> _rewardItems;
};

}  // namespace rewards_gui
