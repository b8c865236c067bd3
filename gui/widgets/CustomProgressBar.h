#pragma once

#include <optional>
#include <string>

#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"
#include "engine/ui/Sprite.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
class RectTransform;
class Text;
}  // namespace engine

namespace gui {

class QVSlicedFilledImage;
class SlicedFilledImage;

// The game's progress bar: a fill, a text, and a ghost fill that marks the old value while a change is shown.
// Each part may be missing. The kit has it as `progress`. With a maximum of 0 nothing is filled.
class CustomProgressBar : public Component {
 public:
  // The place of the ghost during an animation: at its start or at its end. Unless it is None, the fill keeps
  // the look of new progress.
  MEMBER_ENUM(OldProgressSetup, int32_t, None = 0, SetToStart, SetToEnd)

  // ---- without an animation. Without a text of its own it reads "1,200/5,000".
  void SetProgress(int64_t currentValue, int64_t maxValue, const std::string& progressText = {},
                   bool resetAnimated = true);
  void SetProgress(float progress);  // sets only the fill
  void SetProgressPreviewModeIncrease(int32_t currentValue, int32_t toValue, int32_t maxValue,
                                      bool showOldProgress, const std::string& progressText = {});
  void SetProgressPreviewModeDecrease(int32_t currentValue, int32_t toValue, int32_t maxValue,
                                      bool showOldProgress, const std::string& progressText = {});

  // ---- over time; a new movement ends the one before
  // Counts the text along. `duration` is that of a whole bar.
  Tween SetProgressAnimated(int64_t currentValue, int64_t toValue, int64_t maxValue, float duration,
                            OldProgressSetup oldProgressSetup = OldProgressSetup::None,
                            const std::string& progressText = {});
  // Fills the bar in `duration` seconds. The text stays: the caller counts it down.
  void SetTimer(float currentProgress, double duration, const std::optional<std::string>& progressText = {});
  // For callers that move the fill themselves.
  void SetupAnimation(OldProgressSetup oldProgressSetup, float from, float to);
  void ResetAnimationMode() { _animatedMode = false; }

  // ---- its looks
  void SetProgressShowed(bool isShowed);
  Color progressColor() const;
  void SetProgressColor(const Color& color);
  void SetBarColor(const Color& color);
  // Both take effect with the next progress.
  void SetInProgressSprite(const Ref<Sprite>& sprite) { _inProgressSprite = sprite; }
  SETTING(bool, blocked, false);
  void SetBlockedSprite(bool isBlocked);
  void SetAllProgressSprite(const Ref<Sprite>& sprite);  // all but the blocked one

  void SetText(std::string_view text);  // groups the digits of its numbers
  void SetTextColor(const Color& color);
  const Ref<Text>& progressText() const { return _progressText; }

 protected:
  static float Fraction(int64_t part, int64_t whole) { return whole == 0 ? 0 : float(part) / float(whole); }
  virtual void OnProgressUpdated(float progress) {}
  void Destroyed() override { _tweener.Kill(); }

  OPTIONAL(QVSlicedFilledImage, _progress);

 private:
  void UpdateSprites(float progress);
  void ShowPreview(float oldProgress);
  void ShowCounted(float progress);

  OPTIONAL(Text, _progressText);
  OPTIONAL(SlicedFilledImage, _oldFakeBar);
  OPTIONAL(RectTransform, _progressBack);  // its right edge trails the fill
  SETTING(bool, _useColorForCurrentProgress, false);
  SETTING(std::string, _textProgressColorCode);
  SETTING(bool, _dontUpdateBackSprite, false);
  SETTING(Ref<Sprite>, _inProgressSprite);
  SETTING(Ref<Sprite>, _progressBlockedSprite);
  SETTING(Ref<Sprite>, _completedSprite);
  SETTING(Ref<Sprite>, _newProgressSprite);
  SETTING(Color, _newProgressColor);
  SETTING(bool, _isChangeNewProgress, true);

  Tween _tweener;
  int64_t _currentMaxValue = 0;
  bool _animatedMode = false;
};

// A bar with a mark at the amount that is needed, whose colour shows whether that is reached.
class SupplyProgressBar final : public CustomProgressBar {
 public:
  using CustomProgressBar::SetProgress;
  void SetProgress(int32_t currentValue, int32_t maxValue, int32_t minValue,
                   const std::string& progressText = {}, bool resetAnimated = true);

 private:
  void OnProgressUpdated(float progress) override;

  AUTHORED(Image, _limit);
  SETTING(Color, _lessThanMinColor, 1, 0.35f, 0.3f, 1);
  SETTING(Color, _moreThanMinColor);
  float _minProgressValue = 0;
};

}  // namespace gui
