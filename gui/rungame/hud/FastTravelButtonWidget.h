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

// The button for fast travel, with its price. It shakes during fast travel, and pulses while fast travel
// waits for the end of a battle.
class FastTravelButtonWidget final : public UIElement {
 public:
  void AddClickListener(Delegate<> action);
  void PlayFullClickAnimation(Delegate<> onComplete);

  void SetFastTravelState(bool isFastTravelActive, int32_t battlesLeft);
  void SetFastTravelOnHold();

  void UpdateHardPrice(int64_t price);
  // Plays an animation in which "Free" replaces the price. If a price is set meanwhile, the animation stops
  // and `onComplete` isn't called.
  void PlayResetPriceAnimation(Delegate<> onComplete);

 private:
  struct HoldAnimationSettings {
    float iconScaleDuration = 0.5f, iconMaxScale = 1.1f;
    FIELDS(iconScaleDuration, iconMaxScale)
  };
  // The curves run from time 0 to 1, and begin and end at 0.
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
  // These parts are animated. All of them are at their anchors when no animation is running.
  AUTHORED(RectTransform, _iconTransform);
  AUTHORED(RectTransform, _scaleRoot);
  AUTHORED(RectTransform, _buttonRoot);
  AUTHORED(RectTransform, _buttonInnerRoot);  // the stem below the button, longer as the button rises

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
