#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Gradient.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Blends the gradients of several graphics from one of `_gradients` to the next, in an endless loop.
class GradientAnimation final : public Component {
 public:
  void Animate();

 private:
  void Started() override { Animate(); }
  void NextStep();
  void Setter(float t);

  AUTHORED_LIST(GradientEffect, _targets, 0);
  SETTING(std::vector<Gradient>, _gradients);  // all must have the same number of keys
  SETTING(float, _duration, 1);
  SETTING(Ease, _ease, Ease::linear);

  size_t _step = 0;
  float _t = 0;
  Tween _tween;
};

}  // namespace gui
