#pragma once

#include <optional>

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"

namespace engine {

ENUM(TweenedProperty, uint8_t, none, localMove, localRotate, scale, punchScale, alpha)

// A tween that moves or fades this component's object. A template defines the tween, and code plays it:
//
//   _hiding->tween().OnComplete(this, &SplashView::OnHidden).Restart();
//
// In the template:
//
//   "TweenAnimation": { "property": "alpha", "from": 1, "to": 0, "duration": 0.4, "ease": "inQuad" }
class TweenAnimation : public Component {
 public:
  // The tween waits at its start until it is played. It can be played again after its end.
  Tween& tween();

 protected:
  void Started() override;

 private:
  Tween Build();

  SETTING(TweenedProperty, _property, TweenedProperty::none);  // none: the tween changes nothing
  SETTING(std::optional<Vector3>, _from);                      // shown as soon as tween() is first called
  SETTING(Vector3, _to, 1, 1, 1);                              // for the property `alpha` only x is used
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
