#pragma once

#include <optional>

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"

namespace engine {

ENUM(TweenedProperty, uint8_t, none, localMove, localRotate, scale, punchScale, alpha)

// A tween of its object that the author of a template has set up. Code plays it:
//
//   _hiding->tween().OnComplete(this, &SplashView::OnHidden).Restart();
//
// In the template:
//
//   "TweenAnimation": { "property": "alpha", "from": 1, "to": 0, "duration": 0.4, "ease": "inQuad" }
class TweenAnimation : public Component {
 public:
  // The tween waits at its start until it is played, and is kept after its end.
  Tween& tween();

 protected:
  void Started() override;

 private:
  Tween Build();

  SETTING(TweenedProperty, _property, TweenedProperty::none);  // none: the tween only takes time
  SETTING(std::optional<Vector3>, _from);                      // applied when tween() is first called
  SETTING(Vector3, _to, 1, 1, 1);                              // for alpha the first number counts
  SETTING(float, _duration, 0.3f);
  SETTING(float, _delay, 0);
  SETTING(Easing, _ease, Ease::outQuad);
  SETTING(int, _loops, 1);
  SETTING(LoopType, _loopType, LoopType::restart);
  SETTING(bool, _unscaled, false);
  SETTING(bool, _autoPlay, false);

  Tween _tween;
};

}  // namespace engine
