#pragma once

#include <initializer_list>
#include <vector>

#include "libs/base/Records.h"

namespace engine {

// How a movement speeds up and slows down. The "Back" eases go beyond the start or target, as far as their
// strength (Easing) says. The "flash" eases go to the target, back, and so on; their strength is the number
// of these movements.
ENUM(Ease, uint8_t, linear, inSine, outSine, inOutSine, inQuad, outQuad, inOutQuad, inCubic, outCubic,
     inOutCubic, inQuart, outQuart, inOutQuart, inQuint, outQuint, inOutQuint, inExpo, outExpo, inOutExpo,
     inCirc, outCirc, inOutCirc, inBack, outBack, inOutBack, inElastic, outElastic, inOutElastic, inBounce,
     outBounce, inOutBounce, flash, inFlash, outFlash, inOutFlash)

// A point of a curve and its slopes on both sides.
struct CurveKey {
  static constexpr float Smooth = 1e30f;  // stands for a slope that is computed from the neighbouring keys

  float time = 0, value = 0;
  float in = Smooth, out = Smooth;
};

// A curve through given points (keys). Without slopes it is smooth, or straight if there are only two keys.
// In files it is a list of keys: [[0, 0], [0.5, 1.2], [1, 1]]. Each key is [time, value] or [time, value,
// slope before it, slope after it].
class Curve {
 public:
  Curve() = default;  // always 0
  Curve(std::initializer_list<CurveKey> keys) : Curve(std::vector<CurveKey>(keys)) {}
  explicit Curve(std::vector<CurveKey> keys);  // in any order

  // Before the first key the curve has the first key's value, after the last key the last key's value.
  float At(float time) const;
  const std::vector<CurveKey>& keys() const { return _keys; }
  bool empty() const { return _keys.empty(); }
  float endTime() const { return _keys.empty() ? 0 : _keys.back().time; }

 private:
  std::vector<CurveKey> _keys;
};

// How a tween gets from its start to its target: with an ease, or along a curve from time 0 to 1. In files:
// the ease's name or the curve's keys.
class Easing {
 public:
  Easing(Ease ease = Ease::outQuad, float strength = 0) : _ease(ease), _strength(strength) {}
  Easing(Curve curve) : _curve(std::move(curve)) {}

  // The progress at time `t` (0 to 1): 0 is the start of the movement, 1 its target. Some eases go beyond.
  float At(float t) const;
  Ease ease() const { return _ease; }
  const Curve& curve() const { return _curve; }

 private:
  Ease _ease = Ease::linear;
  float _strength = 0;  // 0: the usual strength
  Curve _curve;         // used instead of the ease, unless the curve is empty
};

}  // namespace engine

template <>
struct base::detail::CodecFor<engine::Curve> {
  static const Codec& Get();
};
template <>
struct base::detail::CodecFor<engine::Easing> {
  static const Codec& Get();
};
