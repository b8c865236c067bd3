#pragma once

#include "engine/motion/Tweens.h"
#include "gui/rewards/RewardEffects.h"
#include "gui/shell/ShellGameRewardCarouselItem.h"

namespace gui {
class ButtonProxy;
}

namespace rewards_gui {

// A reward that flies from a loot box to the middle of the screen, then to the table of all rewards.
// BoosterRewardsWindow calls these functions on the way.
class IBoosterRewardItem {
 public:
  virtual ~IBoosterRewardItem() = default;

  virtual Vector2 tableFixationOffset() const = 0;
  virtual void SetFixedOnScreen(bool skip) = 0;
  virtual void SetGoToTable() = 0;
  virtual void SetFixedOnTable() = 0;
};

// An ordinary reward of a loot box: an icon that shines alone on the screen, then gets a frame on the table.
class BoosterRewardItem final : public shell_gui::ShellGameRewardCarouselItem, public IBoosterRewardItem {
 public:
  void Init(const Reward& reward, bool isPremium, bool looseState);
  void Init(const Reward& reward, bool looseState) override;

  Vector2 tableFixationOffset() const override { return {}; }
  void SetFixedOnScreen(bool skip) override;
  void SetGoToTable() override;
  void SetFixedOnTable() override;

 private:
  enum class State : uint8_t { Spawned, FixedOnScreen, GoingToTable, InTable };

  void ReleaseEffects();
  Tween Punch(InSpace thing) const;

  SETTING(Vector3, fixEffectScale, 1, 1, 1);
  AUTHORED(SceneObject, _shiningContainer);
  AUTHORED(Text, _previewCountText);
  AUTHORED(SceneObject, _previewPunchContainer);
  AUTHORED(Image, _recolorBack);
  SETTING(Color, _premiumColor);
  AUTHORED(CanvasGroup, _tablePreviewCanvasGroup);
  SETTING(Vector3, _punchScale, 0.2f, 0.2f, 0);
  AUTHORED(SceneObject, _premiumEffect);
  Ref<PoolObject> _pooledParticle, _fixEffect;
  State _state = State::Spawned;
  Sequence _postFixedOnScreenAnimation;
};

// A special reward of a loot box: a flash, and then a card that fills the screen until the player claims the
// reward.
class SpecialBoosterRewardView final : public GUIView, public IBoosterRewardItem {
 public:
  Event<> onClose;  // the player has claimed the reward

  // `show3dPreview` shows the reward's 3D model. If it returns false, there is no model and the card shows an
  // icon.
  void Init(const Reward& reward, std::function<bool()> show3dPreview, Delegate<> hide3dPreview,
            float claimButtonShowDelay);
  // Plays a flash that grows from `fromPosition` (in the world) until it fills the screen.
  Sequence Show(const Vector3& fromPosition);
  using GUIView::Show;
  void ClearFullscreenComponents();
  bool showsModel() const { return _showsModel; }

  Vector2 tableFixationOffset() const override { return {0, -42}; }
  void SetFixedOnScreen(bool skip) override;
  void SetGoToTable() override;
  void SetFixedOnTable() override {}

  AUTHORED(RectTransform, flyContainer);
  AUTHORED(RectTransform, background);

 private:
  void OnCreated() override;
  void ChangeScreen(int indent);
  void OnCloseClick();

  AUTHORED(CanvasGroup, _glowEffectContainer);
  AUTHORED(Button, _closeButton);
  AUTHORED(ButtonProxy, _claimButton);
  AUTHORED(Button, _tooltipButton);
  AUTHORED(CanvasGroup, _descriptionContainer);
  AUTHORED(Image, _icon);
  AUTHORED(Image, _cardIcon);
  AUTHORED(Text, _title);
  AUTHORED(Text, _itemName);
  AUTHORED(Text, _itemType);
  SETTING(float, onScreenGlowShowTime, 0.5f);
  SETTING(Vector3, onScreenGlowScale, 1, 1, 1);
  SETTING(Vector3, onFullScreenGlowScale, 6, 6, 1);
  SETTING(float, fullScreenFlashTime, 0.5f);
  SETTING(float, glowFadeTime, 0.3f);
  AUTHORED(Image, fullScreenBack);
  SETTING(Color, fullScreenColorFrom);
  SETTING(Color, fullScreenColorTo);
  SETTING(Vector3, previewScalePunch, 0.1f, 0.1f, 0);
  SETTING(Vector3, startFlyContainerScale, 2.5f, 2.5f, 1);
  SETTING(Vector3, flyGlowScale, 0.4f, 0.4f, 1);
  SETTING(Vector3, onScreenEffectScale, 1.3f, 1.3f, 1);
  Ref<PoolObject> _specialRewardEffect;
  Reward _reward;
  std::function<bool()> _show3dPreview;
  Delegate<> _hide3dPreview;
  float _claimButtonShowDelay = 0;
  bool _processClicks = false, _showsModel = false;
};

}  // namespace rewards_gui
