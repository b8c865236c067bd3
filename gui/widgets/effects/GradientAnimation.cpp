#include "gui/widgets/effects/GradientAnimation.h"

#include "engine/motion/Tweens.h"

namespace gui {

void GradientAnimation::Animate() {
  if (_targets.empty() || _gradients.empty()) return;
  _tween.Kill();
  _tween = TweenValue(this, _t, 1.0f, _duration, [this](float t) { Setter(t); })
               .SetEase(_ease)
               .OnComplete(this, &GradientAnimation::NextStep);
}

void GradientAnimation::NextStep() {
  _step = (_step + 1) % _gradients.size();
  _t = 0;
  Animate();
}

void GradientAnimation::Setter(float t) {
  _t = t;
  t = Clamp01(t);
  Gradient blend = _gradients[_step];
  const Gradient& next = _gradients[(_step + 1) % _gradients.size()];
  for (size_t i = 0; i < std::min(blend.colorKeys.size(), next.colorKeys.size()); ++i) {
    Gradient::ColorKey& key = blend.colorKeys[i];
    key = {Lerp(key.color, next.colorKeys[i].color, t), Lerp(key.time, next.colorKeys[i].time, t)};
  }
  for (size_t i = 0; i < std::min(blend.alphaKeys.size(), next.alphaKeys.size()); ++i) {
    Gradient::AlphaKey& key = blend.alphaKeys[i];
    key = {Lerp(key.alpha, next.alphaKeys[i].alpha, t), Lerp(key.time, next.alphaKeys[i].time, t)};
  }
  for (const Ref<GradientEffect>& target : _targets)
    if (target) target->SetGradient(blend);
}

}  // namespace gui
