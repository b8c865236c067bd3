#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "game/data/Reward.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace rungame_gui {

// A reward in a RunGameOfflineRewardsListWidget. If it fills the player's storage, "full" replaces the
// amount. Rewards for watching an ad are faded and have a lock.
class RunGameOfflineRewardsListItemWidget final : public UIElement {
 public:
  Event<> onClick;  // raised only if the reward is locked

  // Call this before the player gets the reward, because it is compared with the room in his storage.
  // `isAdditional`: he gets it only for watching an ad.
  void Init(const Reward& reward, bool isAdditional);
  const Reward& reward() const { return _reward; }

  // ---- after the ad
  void TransformAdditionalReward();
  void AddAdditionalReward(int32_t amount);
  void Hide() { object().SetActive(false); }

 private:
  void Created() override;
  void OnClicked();
  void SetAmount(int64_t count);
  void ShowLimit(bool isReached);
  Sequence Hop();

  AUTHORED(Image, _rewardIconImage);
  AUTHORED(Text, _rewardAmountText);
  AUTHORED(Image, _lockIcon);
  AUTHORED(SceneObject, _halo);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(CanvasGroup, _fadeGroup);
  AUTHORED(SceneObject, _reagentBackImage);
  AUTHORED(SceneObject, _reagentMaxPanel);
  SETTING(float, _fadeAlpha, 0.5f);
  SETTING(float, _fadeDuration, 1);
  SETTING(Color, _receivedAdditionalRewardColorAmount, 1, 235 / 255.f, 4 / 255.f, 1);

  Reward _reward;
  bool _isLocked = false, _needHalo = false, _isOverLimited = false;
  int64_t _limitedCount = 0;  // how much of the reward the player has room for
  int64_t _addedCount = 0;
  Tween _sequence;
};

// A grid of rewards from the run game. Those for watching an ad are at the end.
class RunGameOfflineRewardsListWidget final : public UIElement {
 public:
  Event<> onAdditionalRewardClicked;

  void Init(const std::vector<Reward>& common, const std::vector<Reward>& additional = {},
            bool isAdvAvailable = false);
  // Call this after the ad. Adds its rewards to the same items in the grid, or unlocks them in their own
  // cells.
  void TransformAdditionalRewards();

 private:
  using Item = RunGameOfflineRewardsListItemWidget;
  Ref<Item> AddItem(const Reward& reward, bool isAdditional);

  AUTHORED(SceneObject, _rewardsPanel);
  AUTHORED(RunGameOfflineRewardsListItemWidget, _rewardItemWidget);
  std::vector<Ref<Item>> _commonItems, _additionalItems;
};

// Shows a reward's full amount, even if the player's storage has too little room.
class RunGameRewardWidget final : public UIElement {
 public:
  void Init(const Reward& reward);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _count);
  AUTHORED(SceneObject, _halo);
};

}  // namespace rungame_gui
