/*
 * Shows one value of the header, with a flash when it changes, a blink while production has
 * stopped and an extra area for a bonus. The value's animation is kept in _animationSequence, and
 * Flash replaces it each time. The bonus animations are returned instead, so that the caller can
 * play those of several widgets together.
 */
#include "gui/outposts/header/OutpostHeaderParamWidget.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"

namespace outposts_gui {

void OutpostHeaderParamWidget::Created() { _button->AddClickListener(this, buttonClicked); }

// ---- the value

void OutpostHeaderParamWidget::SetValue(std::string valueText, double value, bool working, bool animated) {
  ParamWidget::SetValue(std::move(valueText));
  // The value is stored even if nothing is animated, so that the next animated call compares with
  // the value on display.
  const double last = std::exchange(_lastValue, value);
  if (!animated) return;
  const AnimationSettings& look = _animationSettings;
  // The blink starts once, and further calls while production is stopped leave it running. The
  // header passes a speed of 0 for a stop, so a restart at 5 flashes in the positive colour. The
  // last branch is for a restart at an unchanged value, where only the blink has to end.
  if (!working) {
    if (!std::exchange(_stoppedAnimationPlaying, true))
      Flash(look.ColorNegative, look.StoppedDuration).SetLoops(Endless);
  } else if (value != last) {
    PlayChange(value > last ? look.ColorPositive : look.ColorNegative);
  } else if (_stoppedAnimationPlaying) {
    PlayChange(look.ColorNormal);
  }
}

Sequence& OutpostHeaderParamWidget::Flash(const Color& color, float duration) {
  const float half = duration / 2;
  auto glow = [&](float alpha) {
    return TweenColor(_glowImage, color.WithAlpha(alpha), half).SetEase(_animationSettings.LightEase);
  };
  // The old sequence must end first, or it would go on changing the same text and glow.
  _animationSequence.Kill();
  _glowImage->SetColor(color.WithAlpha(0));
  _animationSequence = Sequence(this).Append(TweenColor(text(), color, half)).Join(glow(1)).Append(glow(0));
  return _animationSequence;
}

void OutpostHeaderParamWidget::PlayChange(const Color& color) {
  _stoppedAnimationPlaying = false;
  const float duration = _animationSettings.Duration;
  // Joined to the last step of Flash, the fading glow. With a duration of 0.4, the text takes the
  // new colour in 0.2 and returns to normal in the next 0.2.
  Flash(color, duration).Join(TweenColor(text(), _animationSettings.ColorNormal, duration / 2));
}

// ---- the bonus: what the selected furniture adds

Sequence OutpostHeaderParamWidget::GetShowBonusAnimation(std::string bonus, ShowBonusMode mode,
                                                         float duration) {
  Sequence show(this);
  // The box grows only if no bonus is open yet. The flag is set now and not when the animation
  // ends, so a sequence killed halfway leaves it true with the height in between. That is why the
  // callback below sets the full height again.
  if (!std::exchange(_bonusShown, true))
    show.Append(TweenSize(_background, Axis::y, BackgroundHeightWithBonus, duration));
  return show.Append([this, bonus = std::move(bonus), mode] {
    SetHeight(BackgroundHeightWithBonus);
    InitBonus(bonus, mode);
  });
}

Sequence OutpostHeaderParamWidget::GetHideBonusAnimation(float duration) {
  _bonusShown = false;
  _bonusArea->SetActive(false);
  return Sequence(this).Append(TweenSize(_background, Axis::y, BackgroundHeight, duration));
}

void OutpostHeaderParamWidget::InitBonus(const std::string& bonus, ShowBonusMode mode) {
  const bool adds = mode == ShowBonusMode::AddBonus;
  _bonusArea->SetActive(true);
  _bonusText->SetText(adds ? "+" + bonus : bonus);
  _bonusText->SetColor(adds ? _animationSettings.ColorPositive : _animationSettings.ColorNormal);
}

void OutpostHeaderParamWidget::HideBonus() {
  _bonusShown = false;
  _bonusArea->SetActive(false);
  SetHeight(BackgroundHeight);
}

void OutpostHeaderParamWidget::SetHeight(float height) {
  _background->SetSizeDelta({_background->sizeDelta().x, height});
}

}  // namespace outposts_gui
