/*
 * Turns a time from 0 to 1 into the progress of a movement, by a formula or along a curve of keys,
 * and reads and writes both as JSON. Only the "in" formulas are written out; Easing::At gets the
 * "out" and "inOut" eases by mirroring them, and the flash eases by running a paced time through
 * Flash. A Curve sorts its keys and fills in missing slopes once, when it is built, so that
 * Curve::At only has to find two keys and blend them.
 */
#include "engine/motion/Ease.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float pi = std::numbers::pi_v<float>;

// The curve of Ease::outBounce.
float Bounce(float t) {
  // Four pieces of one parabola, each with its lowest point at hop / width and raised by `floor`
  // so that the pieces meet at 1. At t = 0.5, t * width is 1.375, so hop is 1.5 and floor 0.75:
  // the result is about 0.016 + 0.75 = 0.766.
  constexpr float height = 7.5625f, width = 2.75f;
  float hop = t < 1 / width ? 0 : t < 2 / width ? 1.5f : t < 2.5f / width ? 2.25f : 2.625f;
  float floor = t < 1 / width ? 0 : t < 2 / width ? 0.75f : t < 2.5f / width ? 0.9375f : 0.984375f;
  float x = t - hop / width;
  return height * x * x + floor;
}

// Goes from 0 to 1, back to 0, and so on. `ways` is the number of these movements.
float Flash(float t, float ways) {
  // With 3 ways, t = 0.5 gives way 1.5, which is halfway back: 0.5. At t = 1 an odd number of ways
  // ends at 1, an even number at 0.
  float way = t * ways, back = std::fmod(way, 2.0f);
  return back <= 1 ? back : 2 - back;
}

// The progress of an "in" ease, such as inSine, at time `t` (0 to 1). Easing::At derives the others from it.
float In(Ease family, float t, float strength) {
  switch (family) {
    case Ease::inSine:
      return 1 - std::cos(t * pi / 2);
    case Ease::inQuad:
      return t * t;
    case Ease::inCubic:
      return t * t * t;
    case Ease::inQuart:
      return t * t * t * t;
    case Ease::inQuint:
      return t * t * t * t * t;
    case Ease::inExpo:
      return std::exp2(10 * (t - 1));
    case Ease::inCirc:
      // Without the max, a `t` slightly above 1 would make the root NaN.
      return 1 - std::sqrt(std::max(0.0f, 1 - t * t));
    case Ease::inBack: {
      // With the usual strength the curve dips to about -0.1 before it rises.
      float beyond = strength > 0 ? strength : 1.70158f;
      return t * t * ((beyond + 1) * t - beyond);
    }
    case Ease::inElastic: {
      constexpr float period = 0.3f;
      // The shift by a quarter period makes the sine -1 at t = 1, so the ease ends at exactly 1.
      return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * pi / period);
    }
    case Ease::inBounce:
      return 1 - Bounce(1 - t);
    default:
      return t;
  }
}

}  // namespace

Curve::Curve(std::vector<CurveKey> keys) : _keys(std::move(keys)) {
  std::ranges::sort(_keys, {}, &CurveKey::time);
  for (size_t i = 0; i < _keys.size(); ++i) {
    // The slope at a key is that of the line between its two neighbours. The first and last key
    // stand in for their own missing neighbour. For [0, 0], [0.5, 1.2], [1, 1] the slopes are 2.4,
    // 1 and -0.4. Keys that share one time get slope 0 instead of a division by zero.
    const CurveKey &before = _keys[i ? i - 1 : 0], &after = _keys[std::min(i + 1, _keys.size() - 1)];
    float way = after.time - before.time;
    float slope = way > 0 ? (after.value - before.value) / way : 0;
    if (_keys[i].in == CurveKey::Smooth) _keys[i].in = slope;
    if (_keys[i].out == CurveKey::Smooth) _keys[i].out = slope;
  }
}

float Curve::At(float time) const {
  if (_keys.empty()) return 0;
  // The first key later than `time`. The key before it is at or before `time`, so `way` below is
  // always above 0.
  auto next = std::ranges::upper_bound(_keys, time, {}, &CurveKey::time);
  if (next == _keys.begin()) return next->value;
  const CurveKey& a = next[-1];
  if (next == _keys.end()) return a.value;
  const CurveKey& b = *next;

  float way = b.time - a.time, t = (time - a.time) / way, rest = 1 - t;
  // A cubic Hermite blend: it meets both values and both slopes. Slopes are per unit of time,
  // hence the factor `way`.
  return rest * rest * ((1 + 2 * t) * a.value + t * way * a.out) +
         t * t * ((1 + 2 * rest) * b.value - rest * way * b.in);
}

float Easing::At(float t) const {
  if (!_curve.empty()) return _curve.At(t);
  // Relies on the four flash eases being the last in the enum. `pace` is none of them, so the
  // nested At doesn't come back here.
  if (_ease >= Ease::flash) {
    Ease pace = _ease == Ease::inFlash      ? Ease::inQuad
                : _ease == Ease::outFlash   ? Ease::outQuad
                : _ease == Ease::inOutFlash ? Ease::inOutQuad
                                            : Ease::linear;
    return Flash(Easing(pace).At(t), _strength > 0 ? _strength : 1);
  }
  // Returns the ends exactly; inExpo, for one, would give about 0.001 at 0.
  if (_ease == Ease::linear || t <= 0 || t >= 1) return t;

  // For outQuad, place is 4: 4 / 3 * 3 leads to inQuad, and the remainder 1 means "out". At t =
  // 0.25 that gives 1 - 0.75 * 0.75 = 0.4375.
  int place = int(_ease) - int(Ease::inSine);  // the enum lists the eases in groups of three: in, out, inOut
  Ease family = Ease(place / 3 * 3 + int(Ease::inSine));
  switch (place % 3) {
    case 0:
      return In(family, t, _strength);
    case 1:
      return 1 - In(family, 1 - t, _strength);
    default:
      return t < 0.5f ? In(family, 2 * t, _strength) / 2 : 1 - In(family, 2 - 2 * t, _strength) / 2;
  }
}

namespace {

void ReadCurve(Curve& curve, JsonReader& in) {
  std::vector<CurveKey> keys;
  for (in.BeginArray(); in.NextItem();) {
    // A key with two numbers keeps Smooth for both slopes, and the Curve constructor then computes
    // them.
    float numbers[] = {0, 0, CurveKey::Smooth, CurveKey::Smooth};
    size_t count = 0;
    for (in.BeginArray(); in.NextItem(); ++count) {
      // Must come before the write, as `numbers` has room for four.
      if (count == 4) in.Fail("A key has 2 or 4 numbers: time, value, and the slopes before and after it");
      numbers[count] = float(in.ReadReal());
    }
    if (count % 2 || count == 0)
      in.Fail("A key has 2 or 4 numbers: time, value, and the slopes before and after it");
    keys.push_back({numbers[0], numbers[1], numbers[2], numbers[3]});
  }
  curve = Curve(std::move(keys));
}

void WriteCurve(const Curve& curve, JsonWriter& out) {
  out.BeginArray();
  for (const CurveKey& key : curve.keys()) {
    out.BeginArray();
    // Writes the computed slopes too: [[0, 0], [1, 1]] comes out as [[0, 0, 1, 1], [1, 1, 1, 1]].
    for (float number : {key.time, key.value, key.in, key.out}) out.Real(number);
    out.EndArray();
  }
  out.EndArray();
}

}  // namespace
}  // namespace engine

using namespace engine;

const base::Codec& base::detail::CodecFor<Curve>::Get() {
  static constexpr Codec codec{
      .read = [](const Codec&, void* value, JsonReader& in,
                 const JsonStyle&) { ReadCurve(*static_cast<Curve*>(value), in); },
      .write = [](const Codec&, const void* value, JsonWriter& out,
                  const JsonStyle&) { WriteCurve(*static_cast<const Curve*>(value), out); },
      .copy = [](const Codec&, void* to,
                 const void* from) { *static_cast<Curve*>(to) = *static_cast<const Curve*>(from); }};
  return codec;
}

const base::Codec& base::detail::CodecFor<Easing>::Get() {
  static constexpr Codec codec{
      .read =
          [](const Codec&, void* value, JsonReader& in, const JsonStyle& style) {
            // An array means a curve, anything else the name of an ease. The assignment replaces
            // the whole Easing, so no earlier curve stays behind to take precedence over the new
            // ease.
            if (in.Peek() == JsonKind::array) {
              Curve curve;
              ReadCurve(curve, in);
              *static_cast<Easing*>(value) = std::move(curve);
            } else {
              *static_cast<Easing*>(value) = ReadJson<Ease>(in, style);
            }
          },
      .write =
          [](const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
            const Easing& easing = *static_cast<const Easing*>(value);
            if (easing.curve().empty())
              out.Text(NameOf(easing.ease()));
            else
              WriteCurve(easing.curve(), out);
          },
      .copy = [](const Codec&, void* to,
                 const void* from) { *static_cast<Easing*>(to) = *static_cast<const Easing*>(from); }};
  return codec;
}
