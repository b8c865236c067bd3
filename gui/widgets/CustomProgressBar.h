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

// The game's progress bar: a fill, a text, and a second fill for the old value while a change is shown. Each
// part may be missing in a template. Templates use the bar by the name `progress`. If the maximum is 0, the
// bar is empty.
class CustomProgressBar : public Component {
 public:
  // Which value the second fill shows during an animation: the first or the last one. With SetToStart and
  // SetToEnd, the main fill keeps the look for new progress.
  MEMBER_ENUM(OldProgressSetup, int32_t, None = 0, SetToStart, SetToEnd)

  // ---- without an animation. By default the text is like "1,200/5,000".
  void SetProgress(int64_t currentValue, int64_t maxValue, const std::string& progressText = {},
                   bool resetAnimated = true);
  void SetProgress(float progress);  // sets only the fill
  void SetProgressPreviewModeIncrease(int32_t currentValue, int32_t toValue, int32_t maxValue,
                                      bool showOldProgress, const std::string& progressText = {});
  void SetProgressPreviewModeDecrease(int32_t currentValue, int32_t toValue, int32_t maxValue,
                                      bool showOldProgress, const std::string& progressText = {});

  // ---- animated; a new animation ends the one before
  // Also counts the text up or down. `duration` is the time for a whole bar.
  Tween SetProgressAnimated(int64_t currentValue, int64_t toValue, int64_t maxValue, float duration,
                            OldProgressSetup oldProgressSetup = OldProgressSetup::None,
                            const std::string& progressText = {});
  // Fills the bar in `duration` seconds. The text is set only once, so the caller has to update it.
  void SetTimer(float currentProgress, double duration, const std::optional<std::string>& progressText = {});
  // Shows the start of an animation, for callers that move the fill themselves.
  void SetupAnimation(OldProgressSetup oldProgressSetup, float from, float to);
  void ResetAnimationMode() { _animatedMode = false; }

  // ---- appearance
  void SetProgressShowed(bool isShowed);
  Color progressColor() const;
  void SetProgressColor(const Color& color);
  void SetBarColor(const Color& color);
  // This sprite and `blocked` take effect at the next change of progress.
  void SetInProgressSprite(const Ref<Sprite>& sprite) { _inProgressSprite = sprite; }
  SETTING(bool, blocked, false);
  void SetBlockedSprite(bool isBlocked);
  void SetAllProgressSprite(const Ref<Sprite>& sprite);  // for all states except "blocked"

  void SetText(std::string_view text);  // also groups the digits of numbers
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
