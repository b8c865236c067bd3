#pragma once

#include "engine/motion/Tween.h"
#include "gui/offers/parts/OfferParts.h"
#include "gui/rewards/windows/OffersRewardWindow.h"

namespace gui {
class Grayscaler;
}

namespace offers_gui {

using RewardSlot = SpecialOfferMetaType::RewardSlot;

// Shows one reward of an offer. The members marked OPTIONAL are missing in the templates of some subclasses.
class OfferRewardSlot : public UIElement {
 public:
  static constexpr const char* CompensationTooltipMessage = "gui/window/offer/compensation_tooltip_message";

  // `compensation` is how many gems the player gets instead of rewards that he already owns.
  virtual void Init(const RewardSlot& rewardSlot, int32_t compensation = 0);
  void ShowTooltip(Delegate<> onShow = {}, Delegate<> onHide = {});

  bool isResourceType() const { return _cashedRewardSlot.reward_type == "resource"; }
  const RewardSlot& GetTooltipTargetRewardSlot() const { return _cashedRewardSlot; }
  Ref<SceneObject> GetTooltipTarget() const;

 protected:
  virtual void OnClick() { ShowTooltip(); }
  void Created() override;
  bool isCompensated() const { return _compensation > 0; }
  bool showsGems() const { return _resourceRoot && _cashedRewardSlot.reward_item == "hard"; }

  AUTHORED(Image, _icon);
  AUTHORED(Image, _iconBack);
  AUTHORED(Text, _count);
  AUTHORED(Text, _tier);
  AUTHORED(Text, _heroLvl);
  OPTIONAL(Text, _name);
  OPTIONAL(Text, _description);
  OPTIONAL(SceneObject, _rewardRoot);

 private:
  void ShowGems();
  void ShowReward();
  void LoadIcon(const Ref<Image>& image) const;
  void LoadBack();
  std::optional<Reward> ParseReward() const;
  std::optional<int32_t> FindTier() const;

  AUTHORED(ButtonProxy, _button);
  AUTHORED(SceneObject, _glowBack);
  OPTIONAL(SceneObject, _resourceRoot);
  OPTIONAL(Image, _resourceIcon);
  OPTIONAL(Text, _resourceCount);
  OPTIONAL(SceneObject, _resourcesGlowBack);
  OPTIONAL(SceneObject, _compensationPanel);
  OPTIONAL(Text, _compensationAmount);
  OPTIONAL(Grayscaler, _grayscaler);
  SETTING(std::vector<rewards_gui::RewardTypeBackBindings>, _bindings);
  // The icon's width and height, and those for blueprints. 0: unchanged.
  SETTING(float, _defaultIconSize, 0);
  SETTING(float, _bpIconSize, 0);

  RewardSlot _cashedRewardSlot;
  int32_t _compensation = 0;
};

// The position and look of a CompactOfferRewardSlot in its carousel.
struct SlotPosition {
  Vector2 pos;
  float scale = 1;
  bool showTier = true;
  float alpha = 1, iconScale = 1;
  FIELDS(pos, scale, showTier, alpha, iconScale)
};

// A small slot: an icon with a count.
class CompactOfferRewardSlot final : public OfferRewardSlot {
 public:
  Event<CompactOfferRewardSlot&> onClick;
  int32_t index = 0;  // the slot's place in a carousel, from the left
  Vector2 targetPosition;

  void Init(const RewardSlot& rewardSlot, int32_t compensation = 0) override;
  void InitShadow(int32_t i, int32_t arrayCenter);
  void SetSlotPosition(const SlotPosition& position);
  // Makes the slot move to `position` at the beginning of `sequence`.
  void SetSlotPosition(const SlotPosition& position, Sequence& sequence, Ease ease, float duration);

 private:
  void OnClick() override { onClick.Raise(*this); }

  AUTHORED(Image, _back);
  AUTHORED(Image, _shadow);
  AUTHORED(CanvasGroup, _tierLvlCanvas);
  SETTING(Ref<Sprite>, _rewardBackSprite);
  SETTING(Ref<Sprite>, _hardBackSprite);
};

// The look of the slots in an offer's grid of rewards.
struct OfferElementSkinData {
  struct Margin {
    float top = 0, left = 0, bottom = 0, right = 0;
    FIELDS(top, left, bottom, right)
  };
  Vector2 defaultSize{450, 180}, bigSize{924, 180};
  Color descImageColor, descFontColor;
  Ref<Sprite> backSprite;
  Color backColor;
  Margin backMargin;
  FIELDS(defaultSize, bigSize, descImageColor, descFontColor, backSprite, backColor, backMargin)
};

// A slot in an offer's grid of rewards. Also shows the reward's name and type.
class SpecialOfferRewardSlot final : public OfferRewardSlot {
 public:
  void Init(const RewardSlot& rewardSlot, int32_t compensation = 0) override;
  void SetSkin(const OfferElementSkinData& skin);

 private:
  AUTHORED(Image, _back);
  AUTHORED(Image, _descriptionImage);
  AUTHORED(RectTransform, _iconRoot);
};

class DoubleOfferSlot final : public OfferRewardSlot {
 public:
  void SetSwitchAnimationFlag(bool flag) { _isSwitchAnimationPlaying = flag; }

 private:
  void OnClick() override {
    if (!_isSwitchAnimationPlaying) ShowTooltip();
  }
  bool _isSwitchAnimationPlaying = false;
};

}  // namespace offers_gui
