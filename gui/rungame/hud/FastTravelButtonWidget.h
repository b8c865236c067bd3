#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine
namespace gui {
class ToggleButtonProxy;
}

namespace rungame_gui {

// The button that buys fast travel, in which the car runs over weak enemies. It shakes during fast travel.
// After a tap in a battle, it pulses until the battle ends.
class FastTravelButtonWidget final : public UIElement {
 public:
  void AddClickListener(Delegate<> action);
  void PlayFullClickAnimation(Delegate<> onComplete);

  void SetFastTravelState(bool isFastTravelActive, int32_t battlesLeft);
  void SetFastTravelOnHold();

  void UpdateHardPrice(int64_t price);
  // Plays an animation in which "Free" replaces the price. If UpdateHardPrice is called before the animation
  // ends, the animation stops and `onComplete` isn't called.
  void PlayResetPriceAnimation(Delegate<> onComplete);

 private:
  struct HoldAnimationSettings {
    float iconScaleDuration = 0.5f, iconMaxScale = 1.1f;
    FIELDS(iconScaleDuration, iconMaxScale)
  };
  // The curves run from time 0 to 1. At both ends their value must be 0.
  struct ResetPriceAnimationSettings {
    Curve shakeAnimationCurve, scaleAnimationCurve, buttonAnimationCurve;
    Ease glowEaseIn = Ease::outQuad, glowEaseOut = Ease::inQuad, priceFading = Ease::linear;
    float maxScale = 1, maxYOffset = 0, maxYButtonOffset = 0;
    float priceFadingStartTime = 0, priceFadingDuration = 0, duration = 1;
    FIELDS(shakeAnimationCurve, scaleAnimationCurve, buttonAnimationCurve, glowEaseIn, glowEaseOut,
           priceFading, maxScale, maxYOffset, maxYButtonOffset, priceFadingStartTime, priceFadingDuration,
           duration)
  };

  void ShowFace(bool isOnHold);
  void Animate();
  void ResetAnimation();
  void SetJump(float time);
  void ClearResetAnimation();

  AUTHORED(ToggleButtonProxy, _button);
  AUTHORED(Image, _uiBlocker);
  AUTHORED(SceneObject, _pricePanel);
  AUTHORED(SceneObject, _holdPanel);
  AUTHORED(CanvasGroup, _priceContent);
  AUTHORED(Text, _priceText);
  AUTHORED(Text, _freePrice);
  AUTHORED(Text, _fastBattlesLeft);
  AUTHORED(Image, _glowIconBackImage);
  // The animations move the following objects. When no animation is running, each object is at its anchor.
  AUTHORED(RectTransform, _iconTransform);
  AUTHORED(RectTransform, _scaleRoot);
  AUTHORED(RectTransform, _buttonRoot);
  AUTHORED(RectTransform, _buttonInnerRoot);  // the stem of the button; it grows when the button rises

  SETTING(Color, _priceColor);
  SETTING(float, _buttonMoveDuration, 0.3f);
  SETTING(float, _buttonYAmplitude, 0.5f);
  SETTING(float, _iconShakeDuration, 1);
  SETTING(float, _iconShakeAmplitude, 25);
  SETTING(Curve, _shakeRotationAnimationCurve);
  SETTING(float, _iconYOffset, -5);
  SETTING(float, _iconGlowAlpha, 0.2f);
  SETTING(HoldAnimationSettings, _holdAnimationSettings);
  SETTING(ResetPriceAnimationSettings, _resetPriceAnimationSettings);

  Tween _animateSequence, _shakeSequence, _resetAnimation;
};

}  // namespace rungame_gui
