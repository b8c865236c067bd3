#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "game/data/Reward.h"
#include "gui/rewards/pass/BattlePassDayRefresher.h"

namespace engine {
class CanvasGroup;
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class NotificationView;
}  // namespace gui

namespace rewards_gui {

struct BattlePassWidgetHelper {
  static bool IsNonCountableReward(RewardType rewardType) {
    return rewardType == RewardType::unlock_blueprint || rewardType == RewardType::external_item;
  }
  static bool IsUpgradable(const Reward& reward);  // false if the reward isn't a blueprint
};

// The base of widgets for rewards of the battle pass and the daily bonus: an icon, a count, and for
// blueprints a background.
class RewardTile : public UIElement {
 protected:
  void ShowReward(const Reward& reward);
  // Returns true if a window announces the reward when the player gets it.
  static bool DeservesGlow(const Reward& reward);

  AUTHORED(Image, _icon);
  AUTHORED(Text, _count);

 private:
  AUTHORED(Image, _rewardIconBack);
  SETTING(std::string, _upgradableRewardBackSpriteRef);
  SETTING(std::string, _normalRewardBackSpriteRef);
};

// A final reward in the header of the battle pass.
class BattlePassRewardItem final : public RewardTile {
 public:
  void Init(const Reward& reward, bool isPremReward);

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _tooltipButton);
  AUTHORED(SceneObject, _premGradient);
  Reward _reward;
};

// A reward in the window that sells a day of the battle pass.
class BattlePassBuyDayItemRewardWidget final : public RewardTile {
 public:
  void Init(const Reward& reward, bool isPrem);
  void ShowGlow(bool isShow) { _glow->SetActive(isShow); }

 private:
  AUTHORED(Image, _back);
  AUTHORED(SceneObject, _glow);
  SETTING(Ref<Sprite>, _premSprite);
  SETTING(Ref<Sprite>, _normalSprite);
  SETTING(Color, _normalColor, Color::White());
};

struct BattlePassDayRewardWidgetSettings {
  struct LockSettings {
    RewardLockState state = RewardLockState::locked;
    std::string spriteRef;  // the address of the lock's icon
    FIELDS(state, spriteRef)
  };
  std::vector<LockSettings> normal, gold;
  FIELDS(normal, gold)
};

// A reward in the battle pass's list of days. An effect surrounds rewards that have a notification badge.
class BattlePassDayRewardWidget final : public RewardTile {
 public:
  static constexpr float NotInteractiveOpacity = 0.3f, BigSize = 120, SmallSize = 108;

  void Init(const Reward& reward, RewardTrack rewardType);
  void InitNotification(const BattleBassDayViewModel& day, RewardTrack rewardType);
  void SetState(const RewardSlotState& state);
  void Dispose();

  void ShowGlow(bool isShow) { _glow->SetActive(isShow); }
  void SetCanClaimVfx(bool isShow) { _vfxRoot->SetActive(isShow); }
  void SetSize(bool isBig) { rectTransform().SetSize(Vector2{1, 1} * (isBig ? BigSize : SmallSize)); }
  void ChangeSize() { SetSize(rectTransform().width() < SmallSize + 1); }
  void SetLockIconState(RewardLockState state, bool useGold);
  void SetClaimed(bool isClaimed);
  void SetDimming(bool isEnabled);
  void SetCoverColor(const Color& color);

 private:
  void UpdateCanClaimVfx();
  void LoadLockIcon(bool isGold, RewardLockState state);

  AUTHORED(SceneObject, _claimedIcon);
  AUTHORED(Image, _lockIcon);
  AUTHORED(SceneObject, _glow);
  // A dimmed reward's `_content` is transparent. Without `_content`, `_contentCover` darkens the reward.
  OPTIONAL(CanvasGroup, _content);
  OPTIONAL(Image, _contentCover);
  AUTHORED(SceneObject, _normalBack);
  AUTHORED(SceneObject, _claimedBack);
  AUTHORED(SceneObject, _vfxRoot);
  AUTHORED(NotificationView, _notificationView);
  SETTING(BattlePassDayRewardWidgetSettings, _settings);
  RewardTrack _rewardType = RewardTrack::Normal;
};

}  // namespace rewards_gui
