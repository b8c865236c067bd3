#pragma once

#include "engine/motion/Tween.h"
#include "gui/offers/parts/OfferParts.h"
#include "libs/base/Event.h"

namespace engine {
class TweenAnimation;
}

namespace offers_gui {

class DoubleOfferSlot;
class SpecialOfferDiscountBuyButton;

// Shows one of the two offers of a double offer.
class DoubleOfferChildWidget final : public UIElement {
 public:
  Event<> onSwitch;

  void Init(const ProductWrapper& offer, const SpecialOfferMetaType& meta, OfferAction onClick);
  void SetSwitchOfferButtonActive(bool active);
  // While the two offers change places (`flag`), their buttons don't work.
  void SetSwitchAnimationFlag(bool flag);

 private:
  void Created() override;
  void InitRewardSlots(const SpecialOfferMetaType& meta);

  AUTHORED_LIST(DoubleOfferSlot, _slots, 3);
  AUTHORED(SpecialOfferDiscountBuyButton, _buyButton);
  AUTHORED(ButtonProxy, _switchOfferButton);
  bool _isSwitchAnimationPlaying = false;
};

// Shows one offer in front of another, and swaps them when the player taps the one behind.
class DoubleOfferSwitchWidget final : public UIElement {
 public:
  // How an offer shakes from time to time.
  struct Idle {
    float delay = 0, duration = 0.5f;
    Vector2 strength{5, 5};
    int32_t vibrato = 10;
    float randomness = 90;
    FIELDS(delay, duration, strength, vibrato, randomness)
  };

  // Returns false and logs an error if the offer isn't a pair of special offers.
  bool Init(const ProductWrapper& offer, const OfferAction& onClick);
  void PlaySelectedOfferBadgeAnimation() { PlayBadge(_isMainAnchorSelected); }
  bool isSwitchAnimationPlaying() const { return _offerChangeSequence.isActive(); }
  bool isMainInFront() const { return _isMainAnchorSelected; }
  void SwapAtOnce() {
    OnOfferSwitchClicked();
    _offerChangeSequence.Complete();
  }

 private:
  const Ref<DoubleOfferChildWidget>& front() const { return _isMainAnchorSelected ? _main : _additional; }
  const Ref<DoubleOfferChildWidget>& rear() const { return _isMainAnchorSelected ? _additional : _main; }
  void PlayBadge(bool ofMain);
  void OnOfferSwitchClicked();
  void Rest();

  AUTHORED(DoubleOfferChildWidget, _main);
  AUTHORED(DoubleOfferChildWidget, _additional);
  // The places of the front offer and of the offer behind it.
  AUTHORED(RectTransform, _mainAnchor);
  AUTHORED(RectTransform, _additionalAnchor);
  AUTHORED(TweenAnimation, _mainBadge);
  AUTHORED(TweenAnimation, _additionalBadge);
  SETTING(float, _badgeAnimDelay, 0.4f);
  SETTING(float, _switchPositionTime, 0.3f);
  SETTING(float, _switchScaleTime, 0.3f);
  SETTING(Easing, _switchEase, Ease::linear);
  SETTING(Idle, _topIdle, 2);
  SETTING(Idle, _bottomIdle, 1.5f);

  bool _isMainAnchorSelected = true;
  Tween _offerChangeSequence, _topOfferIdleAnim, _bottomOfferIdleAnim;
};

}  // namespace offers_gui
