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

// A reward in the grid. If the reward fills the player's storage, a sign for "full" replaces the amount. A
// reward that depends on watching an ad is faded and locked.
class RunGameOfflineRewardsListItemWidget final : public UIElement {
 public:
  Event<> onClick;  // raised only if the reward is locked

  void Init(const Reward& reward, bool isAdditional);  // must be called before the player gets the reward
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

// A grid of rewards, followed by those that the player would get for an ad.
class RunGameOfflineRewardsListWidget final : public UIElement {
 public:
  Event<> onAdditionalRewardClicked;

  void Init(const std::vector<Reward>& common, const std::vector<Reward>& additional = {},
            bool isAdvAvailable = false);
  // Adds each of the ad's rewards to the cell of the same reward. If there is no such cell, the cell of the
  // ad's reward is unlocked.
  void TransformAdditionalRewards();

 private:
  using Item = RunGameOfflineRewardsListItemWidget;
  Ref<Item> AddItem(const Reward& reward, bool isAdditional);

  AUTHORED(SceneObject, _rewardsPanel);
  AUTHORED(RunGameOfflineRewardsListItemWidget, _rewardItemWidget);
  std::vector<Ref<Item>> _commonItems, _additionalItems;
};

// Shows a reward without regard to the player's limits.
class RunGameRewardWidget final : public UIElement {
 public:
  void Init(const Reward& reward);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _count);
  AUTHORED(SceneObject, _halo);
};

}  // namespace rungame_gui
