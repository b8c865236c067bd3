#pragma once

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "gui/controls/panels/InfoWidgets.h"
#include "gui/outposts/header/ShowBonusMode.h"
#include "libs/base/Event.h"

namespace gui {
class ButtonProxy;
}

namespace outposts_gui {

// Shows the outpost's prestige, or how fast the outpost produces a resource. Flashes when the value changes,
// and blinks while production has stopped. Can also show a bonus: what the selected piece of furniture adds.
class OutpostHeaderParamWidget final : public ParamWidget {
 public:
  struct AnimationSettings {
    Ease LightEase = Ease::inOutFlash;
    Color ColorNegative{1, 0.388f, 0.196f, 1}, ColorNormal{1, 1, 1, 1}, ColorPositive{0.584f, 1, 0.329f, 1};
    float Duration = 0.4f, StoppedDuration = 1;
    FIELDS(LightEase, ColorNegative, ColorNormal, ColorPositive, Duration, StoppedDuration)
  };

  Event<> buttonClicked;

  void SetValue(std::string valueText, double value, bool working, bool animated);

  // These animations are meant as parts of the caller's sequence.
  Sequence GetShowBonusAnimation(std::string bonus, ShowBonusMode mode, float duration);
  Sequence GetHideBonusAnimation(float duration);
  void InitBonus(const std::string& bonus, ShowBonusMode mode);
  void HideBonus();

 private:
  static constexpr float BackgroundHeight = 90, BackgroundHeightWithBonus = 154;

  void Created() override;
  // Changes the value's colour, while a glow of the same colour appears and disappears.
  Sequence& Flash(const Color& color, float duration);
  void PlayChange(const Color& color);
  void SetHeight(float height);

  SETTING(AnimationSettings, _animationSettings);
  AUTHORED(Image, _glowImage);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(SceneObject, _bonusArea);
  AUTHORED(Text, _bonusText);
  AUTHORED(RectTransform, _background);

  Sequence _animationSequence;
  double _lastValue = 0;
  bool _stoppedAnimationPlaying = false, _bonusShown = false;
};

}  // namespace outposts_gui
