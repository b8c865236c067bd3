/*
 * Animates the fast travel button in three ways: it bobs and shakes during fast travel, pulses
 * while on hold, and jumps once when "Free" replaces the price. The first two are started after
 * ShowFace, which stops them and puts their objects back at rest. The jump has its own cleanup in
 * ClearResetAnimation, which also runs before every price update. Both cleanups reset the glow
 * image, since the bobbing and the jump both fade it.
 */
#include "gui/rungame/hud/FastTravelButtonWidget.h"

#include "core/container/LazyInjection.h"
#include "core/debugmode/IDebugModeManager.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/switches/ToggleButtonProxy.h"
#include "gui/localisation/Texts.h"

namespace rungame_gui {

void FastTravelButtonWidget::AddClickListener(Delegate<> action) {
  _button->AddClickListener(std::move(action));
}

void FastTravelButtonWidget::PlayFullClickAnimation(Delegate<> onComplete) {
  _button->PlayFullClickAnimation(std::move(onComplete));
}

// ---- the state of fast travel

void FastTravelButtonWidget::SetFastTravelState(bool isFastTravelActive, int32_t battlesLeft) {
  _button->SetToggleState(isFastTravelActive, true);
  SetShown(_fastBattlesLeft, LazyInjection<IDebugModeManager>()->isDebugMode());
  _fastBattlesLeft->SetText(isFastTravelActive ? std::to_string(battlesLeft) : "");
  // Has to come before Animate, because ShowFace kills the looping tweens.
  ShowFace(false);
  if (isFastTravelActive) Animate();
}

void FastTravelButtonWidget::SetFastTravelOnHold() {
  ShowFace(true);
  // With the default settings the icon grows to 1.1 in 0.25 seconds and shrinks back in the same
  // time. It ends at the scale where it began, so the loop has no visible seam.
  const float half = _holdAnimationSettings.iconScaleDuration / 2;
  _animateSequence = Sequence(this)
                         .Append(TweenScale(_iconTransform, _holdAnimationSettings.iconMaxScale, half))
                         .Append(TweenScale(_iconTransform, 1, half))
                         .SetLoops(Endless);
  _button->SetToggleState(true, true);
}

void FastTravelButtonWidget::ShowFace(bool isOnHold) {
  ResetAnimation();
  _holdPanel->SetActive(isOnHold);
  _pricePanel->SetActive(!isOnHold);
}

void FastTravelButtonWidget::Animate() {
  // The bob takes a quarter, a half and a quarter of the move time, which keeps its speed
  // constant. By default it rises to 0.5 in 0.075 seconds, sinks to -0.5 in 0.15 and returns to 0
  // in 0.075. The glow brightens in the first half and fades in the second.
  const float move = _buttonMoveDuration, shake = _iconShakeDuration;
  auto bob = [this](float to, float seconds) {
    return TweenAnchored(&_button->rectTransform(), Axis::y, to, seconds).SetEase(Ease::linear);
  };
  auto glow = [&](float to) { return TweenAlpha(_glowIconBackImage, to, move / 2).SetEase(Ease::linear); };
  _animateSequence = Sequence(this)
                         .Append(bob(_buttonYAmplitude, move / 4))
                         .Append(bob(-_buttonYAmplitude, move / 2))
                         .Append(bob(0, move / 4))
                         .Insert(0, glow(_iconGlowAlpha))
                         .Insert(move / 2, glow(0))
                         .SetLoops(Endless);

  // Captures nothing local by reference, because the tween calls it after Animate has returned.
  auto turn = [this](float time) {
    const float degrees = _iconShakeAmplitude * _shakeRotationAnimationCurve.At(time);
    _iconTransform->transform().SetLocalEuler({0, 0, degrees});
  };
  // The shake is split into 30 parts: 15 + 8 + 4 for the scale and 3 for a rest. The turn covers
  // the same first 27 parts, and the vertical move fills the whole period, so everything restarts
  // together. Change one share and the others must be adjusted.
  _shakeSequence = Sequence(this)
                       .Append(TweenScale(_iconTransform, 1.1f, shake * 15 / 30))
                       .Append(TweenScale(_iconTransform, 0.9f, shake * 8 / 30))
                       .Append(TweenScale(_iconTransform, 1, shake * 4 / 30))
                       .AppendInterval(shake * 3 / 30)
                       .Insert(0, TweenValue(this, 0.f, 1.f, shake * 27 / 30, turn).SetEase(Ease::linear))
                       .Insert(0, TweenAnchored(_iconTransform, Axis::y, _iconYOffset, shake / 2))
                       .Insert(shake / 2, TweenAnchored(_iconTransform, Axis::y, 0, shake / 2))
                       .SetLoops(Endless);
}

void FastTravelButtonWidget::ResetAnimation() {
  // Kill first: a tween still running would move the objects away from rest again.
  _animateSequence.Kill();
  _shakeSequence.Kill();
  _button->rectTransform().SetAnchoredPosition({});
  _glowIconBackImage->SetAlpha(0);
  _iconTransform->SetAnchoredPosition({});
  _iconTransform->transform().SetLocalRotation({});
  _iconTransform->transform().SetLocalScale(Vector3::One());
}

// ---- the price

void FastTravelButtonWidget::UpdateHardPrice(int64_t price) {
  ClearResetAnimation();
  // Zero and negative prices count as free.
  const bool isFree = price < 1;
  SetShown(_priceContent, !isFree);
  SetShown(_freePrice, isFree);
  if (isFree) return;
  _priceText->SetColor(_priceColor);
  _priceText->SetText(TextValueFormatter::FormatNumerical(price));
}

void FastTravelButtonWidget::PlayResetPriceAnimation(Delegate<> onComplete) {
  ClearResetAnimation();
  SetShown(_priceContent, true);
  SetShown(_freePrice, true);
  // Both labels are active during the cross-fade, so "Free" has to start out invisible.
  _freePrice->SetAlpha(0);
  // Catches taps until ClearResetAnimation releases them.
  _uiBlocker->SetRaycastTarget(true);

  const ResetPriceAnimationSettings& reset = _resetPriceAnimationSettings;
  // The two fades follow each other, each taking half the fading time. With a start at 0.4 and a
  // fading time of 0.2, the price disappears from 0.4 to 0.5 and "Free" appears from 0.5 to 0.6.
  const float half = reset.duration / 2, fade = reset.priceFadingDuration / 2;
  _resetAnimation =
      Sequence(this)
          .Append(TweenValue(this, 0.f, 1.f, reset.duration, [this](float time) { SetJump(time); })
                      .SetEase(Ease::linear))
          .Insert(0, TweenAlpha(_glowIconBackImage, _iconGlowAlpha, half).SetEase(reset.glowEaseIn))
          .Insert(half, TweenAlpha(_glowIconBackImage, 0, half).SetEase(reset.glowEaseOut))
          .Insert(reset.priceFadingStartTime, TweenAlpha(_priceContent, 0, fade))
          .Insert(reset.priceFadingStartTime + fade, TweenAlpha(_freePrice, 1, fade))
          .SetEase(reset.priceFading)
          .OnComplete([this, onComplete = std::move(onComplete)] {
            // Settles the labels and releases taps before the callback, so a price set by the
            // callback isn't overwritten.
            UpdateHardPrice(0);
            onComplete();
          });
}

void FastTravelButtonWidget::SetJump(float time) {
  const ResetPriceAnimationSettings& reset = _resetPriceAnimationSettings;
  // The curve blends between scale 1 and maxScale: with a maximum of 1.2 and a curve value of 0.5,
  // the stretch is 1.1.
  const float stretch = 1 + (reset.maxScale - 1) * reset.scaleAnimationCurve.At(time);
  const float rise = reset.maxYButtonOffset * reset.buttonAnimationCurve.At(time);
  _scaleRoot->transform().SetLocalScale({1, stretch, 1});
  _scaleRoot->SetAnchoredPosition({0, reset.maxYOffset * reset.shakeAnimationCurve.At(time)});
  _buttonRoot->SetAnchoredPosition({0, rise});
  // The stem is as tall as the button's rise. A curve may dip below 0, and the height must not
  // follow it there.
  _buttonInnerRoot->SetSizeDelta({_buttonInnerRoot->sizeDelta().x, std::max(0.f, rise)});
}

void FastTravelButtonWidget::ClearResetAnimation() {
  _resetAnimation.Kill();
  // This is the rest position only because the curves start at 0.
  SetJump(0);
  _uiBlocker->SetRaycastTarget(false);
  _glowIconBackImage->SetAlpha(0);
  _priceContent->SetAlpha(1);
  _freePrice->SetAlpha(1);
}

}  // namespace rungame_gui
