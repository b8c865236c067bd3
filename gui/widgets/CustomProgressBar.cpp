/*
 * Draws a progress bar with an optional second fill for the value before or after a change. Nearly
 * everything goes through SetProgress(float), which moves the fill, picks the sprite and calls the
 * hook for derived bars. Previews and animations first set `_animatedMode`, then the progress, and
 * then call ShowPreview, an order that matters because each step would otherwise undo another. A
 * single `_tweener` drives the animations.
 */
#include "gui/widgets/CustomProgressBar.h"

#include <cmath>

#include "core/localisation/TextValueFormatter.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "gui/widgets/graphics/SlicedFilledImage.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace gui {

void CustomProgressBar::SetProgress(int64_t currentValue, int64_t maxValue, const std::string& progressText,
                                    bool resetAnimated) {
  // The preview and animation methods pass false, because they have just chosen the mode
  // themselves.
  if (resetAnimated) _animatedMode = false;
  _currentMaxValue = maxValue;
  // 1200 of 5000 gives 0.24. A maximum of zero gives 0 instead of a division by zero.
  SetProgress(Fraction(currentValue, maxValue));
  if (progressText.empty())
    SetText(Format("{0}/{1}", currentValue, maxValue));
  else if (_progressText)
    _progressText->SetText(progressText);
  // Hides a preview from an earlier call. Callers that want one must call ShowPreview after this
  // method.
  if (_oldFakeBar) _oldFakeBar->object().SetActive(false);
}

void CustomProgressBar::SetProgress(float progress) {
  // Without a main fill the whole update is skipped, including OnProgressUpdated.
  if (!_progress) return;
  _progress->SetFillAmount(progress);
  // The offset is measured back from the right edge: with a width of 200 and a progress of 0.25 it
  // is -150.
  if (_progressBack)
    _progressBack->SetOffsetMax(
        {-(1 - progress) * _progress->rectTransform().width(), _progressBack->offsetMax().y});
  UpdateSprites(progress);
  OnProgressUpdated(progress);
}

void CustomProgressBar::SetProgressPreviewModeIncrease(int32_t currentValue, int32_t toValue,
                                                       int32_t maxValue, bool showOldProgress,
                                                       const std::string& progressText) {
  // Swaps the values so that the main fill gets the higher one. Going from 30 to 50 of 100, the
  // main fill shows 0.5 and the second 0.3, and the default text is "50/100".
  SetProgressPreviewModeDecrease(toValue, currentValue, maxValue, showOldProgress, progressText);
}

void CustomProgressBar::SetProgressPreviewModeDecrease(int32_t currentValue, int32_t toValue,
                                                       int32_t maxValue, bool showOldProgress,
                                                       const std::string& progressText) {
  // Must be set before SetProgress, where UpdateSprites reads it.
  _animatedMode = showOldProgress;
  SetProgress(currentValue, maxValue, progressText, false);
  ShowPreview(Fraction(toValue, maxValue));
}

Tween CustomProgressBar::SetProgressAnimated(int64_t currentValue, int64_t toValue, int64_t maxValue,
                                             float duration, OldProgressSetup oldProgressSetup,
                                             const std::string& progressText) {
  _animatedMode = oldProgressSetup != OldProgressSetup::None;
  // A given `progressText` lasts only until the tween's first step, when ShowCounted replaces it
  // with the count.
  SetProgress(currentValue, maxValue, progressText, false);
  float start = Fraction(currentValue, maxValue), end = Fraction(toValue, maxValue);
  ShowPreview(oldProgressSetup == OldProgressSetup::SetToStart ? start : end);
  // Two running tweens would both move the same fill.
  _tweener.Kill();
  // The time is scaled by the distance: from 20 to 70 of 100 with a `duration` of 2 takes 1
  // second. The absolute value makes this work for a falling bar too.
  _tweener = TweenValue(this, start, end, duration * std::abs(end - start), [this](float progress) {
               ShowCounted(progress);
             }).SetEase(Ease::linear);
  return _tweener;
}

void CustomProgressBar::SetTimer(float currentProgress, double duration,
                                 const std::optional<std::string>& progressText) {
  SetProgress(currentProgress);
  // No value means that the number itself is shown. An empty string counts as a value and leaves
  // the text blank.
  if (!progressText)
    SetText(Format("{0}", currentProgress));
  else if (_progressText)
    _progressText->SetText(*progressText);
  _tweener.Kill();
  // Takes the full `duration` from any starting point, unlike SetProgressAnimated, which shortens
  // it for a smaller distance.
  _tweener = TweenValue(this, currentProgress, 1.0f, float(duration), [this](float progress) {
               SetProgress(progress);
             }).SetEase(Ease::linear);
}

void CustomProgressBar::SetupAnimation(OldProgressSetup oldProgressSetup, float from, float to) {
  _animatedMode = oldProgressSetup != OldProgressSetup::None;
  SetProgress(from);
  ShowPreview(oldProgressSetup == OldProgressSetup::SetToStart ? from : to);
}

void CustomProgressBar::SetProgressShowed(bool isShowed) {
  if (_progress) _progress->object().SetActive(isShowed);
  if (_progressText) _progressText->object().SetActive(isShowed);
}

// This and SetProgressColor need a main fill, whereas SetBarColor does nothing without one.
Color CustomProgressBar::progressColor() const { return _progress->color(); }
void CustomProgressBar::SetProgressColor(const Color& color) { _progress->SetColor(color); }

void CustomProgressBar::SetBarColor(const Color& color) {
  if (_progress) _progress->SetColor(color);
}

// Changes only the current sprite, not `blocked`. Outside animated mode, the next SetProgress
// chooses the sprite again.
void CustomProgressBar::SetBlockedSprite(bool isBlocked) {
  _progress->SetSprite(isBlocked ? _progressBlockedSprite : _inProgressSprite);
}

void CustomProgressBar::SetAllProgressSprite(const Ref<Sprite>& sprite) {
  _progress->SetSprite(sprite);
  // The stored sprites are replaced too, otherwise the next UpdateSprites would bring an old one
  // back.
  _inProgressSprite = _completedSprite = _newProgressSprite = sprite;
}

void CustomProgressBar::SetText(std::string_view text) {
  if (_progressText) _progressText->SetText(localisation::TextValueFormatter::FormatNumerical(text));
}

void CustomProgressBar::SetTextColor(const Color& color) {
  if (_progressText) _progressText->SetColor(color);
}

void CustomProgressBar::UpdateSprites(float progress) {
  // Keeps the sprite from ShowPreview while the fill moves. The mode lasts until a SetProgress
  // call that resets it, or ResetAnimationMode.
  if (_animatedMode) return;
  bool isFull = progress >= 1;
  // A full bar counts as completed even if it is blocked. A blocked bar without a sprite for that
  // state uses the usual one.
  const Ref<Sprite>& sprite = isFull                              ? _completedSprite
                              : blocked && _progressBlockedSprite ? _progressBlockedSprite
                                                                  : _inProgressSprite;
  if (!sprite) return;
  _progress->SetSprite(sprite);
  if (!isFull && _oldFakeBar && !_dontUpdateBackSprite) _oldFakeBar->SetSprite(sprite);
}

void CustomProgressBar::ShowPreview(float oldProgress) {
  if (_progress && _isChangeNewProgress) {
    if (_newProgressSprite) _progress->SetSprite(_newProgressSprite);
    _progress->SetColor(_newProgressColor);
  }
  if (!_oldFakeBar) return;
  // At zero there is nothing to compare with, so the second fill is hidden.
  _oldFakeBar->object().SetActive(oldProgress > 0);
  if (oldProgress > 0) _oldFakeBar->SetFillAmount(oldProgress);
}

void CustomProgressBar::ShowCounted(float progress) {
  SetProgress(progress);
  // Halves go to the even number: half of a maximum of 5 is 2.5 and shows 2. `_currentMaxValue`
  // comes from the last SetProgress call with a maximum.
  int64_t count = ToInt64(RoundToEven(float(_currentMaxValue) * progress));
  SetText(_useColorForCurrentProgress
              ? Format("<color={0}>{1}</color> / {2}", _textProgressColorCode, count, _currentMaxValue)
              : Format("{0} / {1}", count, _currentMaxValue));
}

void SupplyProgressBar::SetProgress(int32_t currentValue, int32_t maxValue, int32_t minValue,
                                    const std::string& progressText, bool resetAnimated) {
  // Set before the base call, which reaches OnProgressUpdated and compares with this value.
  _minProgressValue = Fraction(minValue, maxValue);
  RectTransform& mark = _limit->rectTransform();
  // With a fill 200 wide and a minimum of 30 out of 100, the mark stands at 60.
  mark.SetAnchoredPosition(
      {_progress->rectTransform().width() * _minProgressValue, mark.anchoredPosition().y});
  CustomProgressBar::SetProgress(currentValue, maxValue, progressText, resetAnimated);
}

// Also runs at each step of an animation, so the colour changes as the fill passes the mark.
// Exactly the minimum counts as reached.
void SupplyProgressBar::OnProgressUpdated(float progress) {
  _limit->SetColor(progress < _minProgressValue ? _lessThanMinColor : _moreThanMinColor);
}

}  // namespace gui
