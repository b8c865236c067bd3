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

// The game's progress bar. In templates it is `progress`. A template may leave out each of its parts: the
// main fill, the text, and a second fill that shows the value before or after a change.
class CustomProgressBar : public Component {
 public:
  // How the bar looks during an animation. The second fill shows the start value with SetToStart, otherwise
  // the end value. The main fill has its usual sprite with None, otherwise `_newProgressSprite`.
  MEMBER_ENUM(OldProgressSetup, int32_t, None = 0, SetToStart, SetToEnd)

  // ---- without an animation. If `progressText` is empty, the text is like "1,200/5,000".
  void SetProgress(int64_t currentValue, int64_t maxValue, const std::string& progressText = {},
                   bool resetAnimated = true);
  void SetProgress(float progress);  // doesn't change the text
  // Show a change before it happens: the main fill has the higher value, the second fill the lower one.
  void SetProgressPreviewModeIncrease(int32_t currentValue, int32_t toValue, int32_t maxValue,
                                      bool showOldProgress, const std::string& progressText = {});
  void SetProgressPreviewModeDecrease(int32_t currentValue, int32_t toValue, int32_t maxValue,
                                      bool showOldProgress, const std::string& progressText = {});

  // ---- animated. A new animation ends the previous one.

  // Moves the fill, and counts the number in the text up or down. `duration` is the time for the whole bar.
  Tween SetProgressAnimated(int64_t currentValue, int64_t toValue, int64_t maxValue, float duration,
                            OldProgressSetup oldProgressSetup = OldProgressSetup::None,
                            const std::string& progressText = {});
  // Shows `currentProgress`, and then fills the rest of the bar in `duration` seconds. The text is set only
  // at the beginning.
  void SetTimer(float currentProgress, double duration, const std::optional<std::string>& progressText = {});
  // Prepares both fills for an animation in which the caller moves the main fill.
  void SetupAnimation(OldProgressSetup oldProgressSetup, float from, float to);
  void ResetAnimationMode() { _animatedMode = false; }

  // ---- appearance
  void SetProgressShowed(bool isShowed);
  Color progressColor() const;
  void SetProgressColor(const Color& color);
  void SetBarColor(const Color& color);
  // SetInProgressSprite and `blocked` take effect at the next call of SetProgress.
  void SetInProgressSprite(const Ref<Sprite>& sprite) { _inProgressSprite = sprite; }
  SETTING(bool, blocked, false);
  void SetBlockedSprite(bool isBlocked);
  void SetAllProgressSprite(const Ref<Sprite>& sprite);  // for all states except "blocked"

  void SetText(std::string_view text);  // separates thousands: "1,200"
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
  OPTIONAL(RectTransform, _progressBack);  // its right edge follows the end of the fill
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

// A bar with a mark at the amount that is needed. The bar's colour shows whether this amount is reached.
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
