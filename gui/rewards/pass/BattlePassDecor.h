#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
}
namespace gui {
class ScrollRectCarouselView;
}

namespace rewards_gui {

// A row of ornaments that scrolls together with the battle pass's list of days.
class BattlePassDayListDecor final : public UIElement {
  void Created() override;
  void LateFrame() override;

  SETTING(float, _offset, 12.99974f);
  AUTHORED(ScrollRectCarouselView, _carousel);
  SETTING(int32_t, _decorCount, 6);
  AUTHORED(SceneObject, _decor);  // hidden; all ornaments are copies of it
};

// An arrow that circles round a reward. Frames appear or fade as it comes near.
class BattlePassDayRewardAnimationController final : public Component {
 public:
  struct FrameSettings {
    Ref<Image> frame;
    float baseRotation = 45;  // the angle in degrees at which the arrow points at the frame
    FIELDS(frame, baseRotation)
  };

  void Init();
  void Play() { _animation.Play(); }
  void Pause() { _animation.Pause(); }

 private:
  void Created() override { Init(); }
  void Enabled() override { Play(); }
  void Disabled() override { Pause(); }
  void Turn(float angle);

  AUTHORED(RectTransform, _arrow);
  SETTING(float, _duration, 2);  // seconds for one turn
  SETTING(Curve, _easeCurve, CurveKey{0, 0, 0, 0}, CurveKey{1, 1, 0, 0});
  SETTING(bool, _forward, true);
  SETTING(Ease, _flashEase, Ease::inOutFlash);
  SETTING(Curve, _particlesEase, CurveKey{0, 0, 0, 0}, CurveKey{1, 1, 0, 0});
  // A frame is transparent while `_arrow` points at it, and opaque while it points away. The "ReverseAlpha"
  // setting above a list of frames reverses this.
  SETTING(bool, _backGradientReverseAlpha, false);
  SETTING(std::vector<FrameSettings>, _backGradient);
  SETTING(bool, _mainGradientReverseAlpha, false);
  SETTING(std::vector<FrameSettings>, _mainGradient);
  SETTING(bool, _particlesReverseAlpha, false);
  SETTING(std::vector<FrameSettings>, _particles);
  Tween _animation;
};

}  // namespace rewards_gui
