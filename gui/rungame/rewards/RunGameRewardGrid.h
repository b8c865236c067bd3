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

// A reward of a stash. If it fills the player's store, that is shown in place of the amount; a reward that an
// ad would add is faded and locked.
class RunGameOfflineRewardsListItemWidget final : public UIElement {
 public:
  Event<> onClick;  // raised while the reward is locked

  void Init(const Reward& reward, bool isAdditional);  // call it before the player has the reward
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
  int64_t _limitedCount = 0;  // the part that fits
  int64_t _addedCount = 0;
  Tween _sequence;
};

// The rewards of a stash in a grid, followed by those that an ad would add.
class RunGameOfflineRewardsListWidget final : public UIElement {
 public:
  Event<> onAdditionalRewardClicked;

  void Init(const std::vector<Reward>& common, const std::vector<Reward>& additional = {},
            bool isAdvAvailable = false);
  // Each of the ad's rewards is added to the cell of the same thing, or else unlocked where it is.
  void TransformAdditionalRewards();

 private:
  using Item = RunGameOfflineRewardsListItemWidget;
  Ref<Item> AddItem(const Reward& reward, bool isAdditional);

  AUTHORED(SceneObject, _rewardsPanel);
  AUTHORED(RunGameOfflineRewardsListItemWidget, _rewardItemWidget);
  std::vector<Ref<Item>> _commonItems, _additionalItems;
};

// A reward that is shown without regard to limits.
class RunGameRewardWidget final : public UIElement {
 public:
  void Init(const Reward& reward);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _count);
  AUTHORED(SceneObject, _halo);
};

}  // namespace rungame_gui
