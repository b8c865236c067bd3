#pragma once

#include <initializer_list>
#include <vector>

#include "libs/base/Records.h"

namespace engine {

// How a movement speeds up and slows down.
ENUM(Ease, uint8_t, linear, inSine, outSine, inOutSine, inQuad, outQuad, inOutQuad, inCubic, outCubic,
     inOutCubic, inQuart, outQuart, inOutQuart, inQuint, outQuint, inOutQuint, inExpo, outExpo, inOutExpo,
     inCirc, outCirc, inOutCirc, inBack, outBack, inOutBack,  // passes its ends; the strength says how far
     inElastic, outElastic, inOutElastic,                     // swings about its end
     inBounce, outBounce, inOutBounce, flash, inFlash, outFlash,
     inOutFlash)  // there and back; the strength is the number of ways: an odd number ends at the target

// A point of a curve and its slopes on both sides.
struct CurveKey {
  static constexpr float Smooth = 1e30f;  // a slope that is computed from the neighbouring keys

  float time = 0, value = 0;
  float in = Smooth, out = Smooth;
};

// A curve through given points (keys). Without slopes it runs smoothly through them; with two keys it is
// straight. In files it is a list of keys: [[0, 0], [0.5, 1.2], [1, 1]], or with slopes [[0, 0, 0, 0], [1, 1,
// 0, 0]].
class Curve {
 public:
  Curve() = default;  // always 0
  Curve(std::initializer_list<CurveKey> keys) : Curve(std::vector<CurveKey>(keys)) {}
  explicit Curve(std::vector<CurveKey> keys);  // in order of time

  // Before the first key the curve has the first key's value, after the last key the last key's value.
  float At(float time) const;
  const std::vector<CurveKey>& keys() const { return _keys; }
  bool empty() const { return _keys.empty(); }
  float endTime() const { return _keys.empty() ? 0 : _keys.back().time; }

 private:
  std::vector<CurveKey> _keys;
};

// The course of a tween: an ease, or a curve from time 0 to 1. In files it is the name of the ease, or the
// keys of the curve.
class Easing {
 public:
  Easing(Ease ease = Ease::outQuad, float strength = 0) : _ease(ease), _strength(strength) {}
  Easing(Curve curve) : _curve(std::move(curve)) {}

  // The progress at time `t` (0 to 1). It usually runs from 0 to 1, too; some eases go beyond.
  float At(float t) const;
  Ease ease() const { return _ease; }
  const Curve& curve() const { return _curve; }

 private:
  Ease _ease = Ease::linear;
  float _strength = 0;  // 0: the usual strength
  Curve _curve;         // used in place of the ease unless it is empty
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
