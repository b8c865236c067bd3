#pragma once

#include <string>
#include <vector>

#include "engine/motion/ValueTween.h"

// The functions that make tweens. Most take a pointer or Ref to the thing that changes, such as a picture,
// then the final value and the duration in seconds. For position, rotation and scale, the thing may be a
// scene object, its transform or any of its components.
namespace engine {

enum class Axis : int8_t { x, y, z };
ENUM(PathType, uint8_t, linear, curved)

// ---- any value

// Calls `set` in each frame with a value between `from` and `to`. `from` may be a function that returns the
// first value when the tween begins. The tween ends with its `owner`.
//
//   TweenValue(this, 0, 1500, 2, [this](int coins) { _count->SetText(std::to_string(coins)); });
template <class Start, class Set, class Value = typename detail::ValueOf<Start>::Type>
ValueTween<Value> TweenValue(const Tracked* owner, Start from, std::type_identity_t<Value> to, float seconds,
                             Set set) {
  return ValueTween<Value>(
      detail::StartTween(detail::PropertyOfFunctions<Value>(owner, std::move(from), std::move(set)),
                         detail::ToNumbers(to), seconds));
}

// ---- position, rotation and scale

ValueTween<Vector3> TweenMove(InSpace thing, const Vector3& to, float seconds);
ValueTween<float> TweenMove(InSpace thing, Axis axis, float to, float seconds);
ValueTween<Vector3> TweenLocalMove(InSpace thing, const Vector3& to, float seconds);
ValueTween<float> TweenLocalMove(InSpace thing, Axis axis, float to, float seconds);

// Rotates to these angles the shortest way.
ValueTween<Angles> TweenRotate(InSpace thing, const Vector3& degrees, float seconds);
ValueTween<Angles> TweenLocalRotate(InSpace thing, const Vector3& degrees, float seconds);
// Changes each angle like a plain number: from 0 to 720 makes two turns.
ValueTween<Vector3> TweenLocalAngles(InSpace thing, const Vector3& degrees, float seconds);

ValueTween<float> TweenScale(InSpace thing, float to, float seconds);  // on all axes
ValueTween<Vector3> TweenScale(InSpace thing, const Vector3& to, float seconds);
ValueTween<float> TweenScale(InSpace thing, Axis axis, float to, float seconds);

// ---- punches and shakes. They end where they began.

// Changes the scale or position by `strength` and back, in smaller and smaller swings, `vibrato` per second.
// Every other swing goes the opposite way: with `elasticity` 1 as far as the others, with 0 not at all.
Tween TweenPunchScale(InSpace thing, const Vector3& strength, float seconds, int vibrato = 10,
                      float elasticity = 1);
Tween TweenPunchMove(InSpace thing, const Vector3& strength, float seconds, int vibrato = 10,
                     float elasticity = 1);
// Shakes the local position. Each swing goes in the opposite direction to the previous one, changed by a
// random angle of up to `randomness` degrees. With `fadeOut` the swings get smaller towards the end.
Tween TweenShake(InSpace thing, const Vector3& strength, float seconds, int vibrato = 10,
                 float randomness = 90, bool fadeOut = true);

// ---- along a path

// Moves through all points. The ease applies to the path as a whole.
Tween TweenPath(InSpace thing, std::vector<Vector3> points, float seconds, PathType type = PathType::linear);
Tween TweenLocalPath(InSpace thing, std::vector<Vector3> points, float seconds,
                     PathType type = PathType::linear);
// Moves from point to point. `seconds` has the time to each point from the previous one. The points are
// relative to the local position at the start.
Tween TweenLocalSteps(InSpace thing, std::vector<Vector3> points, std::vector<float> seconds);
// Moves to `to` in an arc of this height.
Tween TweenJump(InSpace thing, const Vector3& to, float height, float seconds);

// ---- appearance, for any class with functions such as alpha() and SetAlpha()

template <class Thing>
ValueTween<float> TweenAlpha(const Thing& thing, float to, float seconds) {
  return detail::TweenOf<float>(
      thing, to, seconds, detail::whole, [](auto& it) { return it.alpha(); },
      [](auto& it, float alpha) { it.SetAlpha(alpha); });
}
template <class Thing>
ValueTween<Color> TweenColor(const Thing& thing, const Color& to, float seconds) {
  return detail::TweenOf<Color>(
      thing, to, seconds, detail::whole, [](auto& it) { return it.color(); },
      [](auto& it, const Color& color) { it.SetColor(color); });
}
template <class Thing>
ValueTween<float> TweenFill(const Thing& thing, float to, float seconds) {
  return detail::TweenOf<float>(
      thing, to, seconds, detail::whole, [](auto& it) { return it.fillAmount(); },
      [](auto& it, float fill) { it.SetFillAmount(fill); });
}
template <class Thing>
ValueTween<float> TweenFieldOfView(const Thing& thing, float to, float seconds) {
  return detail::TweenOf<float>(
      thing, to, seconds, detail::whole, [](auto& it) { return it.fieldOfView(); },
      [](auto& it, float degrees) { it.SetFieldOfView(degrees); });
}

// ---- position and size of a RectTransform

namespace detail {
template <class T, class Thing>
ValueTween<T> TweenAnchored(const Thing& thing, const T& to, float seconds, int part) {
  return TweenOf<T>(
      thing, to, seconds, part, [](auto& it) { return it.anchoredPosition(); },
      [](auto& it, Vector2 position) { it.SetAnchoredPosition(position); });
}
template <class T, class Thing>
ValueTween<T> TweenSize(const Thing& thing, const T& to, float seconds, int part) {
  return TweenOf<T>(
      thing, to, seconds, part, [](auto& it) { return it.sizeDelta(); },
      [](auto& it, Vector2 size) { it.SetSizeDelta(size); });
}
}  // namespace detail

template <class Thing>
ValueTween<Vector2> TweenAnchored(const Thing& thing, Vector2 to, float seconds) {
  return detail::TweenAnchored<Vector2>(thing, to, seconds, detail::whole);
}
template <class Thing>
ValueTween<float> TweenAnchored(const Thing& thing, Axis axis, float to, float seconds) {
  return detail::TweenAnchored<float>(thing, to, seconds, int(axis));
}
template <class Thing>
ValueTween<Vector2> TweenSize(const Thing& thing, Vector2 to, float seconds) {
  return detail::TweenSize<Vector2>(thing, to, seconds, detail::whole);
}
template <class Thing>
ValueTween<float> TweenSize(const Thing& thing, Axis axis, float to, float seconds) {
  return detail::TweenSize<float>(thing, to, seconds, int(axis));
}

// ---- text

// Makes the text of a label appear letter by letter.
template <class Thing>
ValueTween<float> TweenTyped(const Thing& thing, float seconds) {
  return detail::TweenOf<float>(
             thing, 1, seconds, detail::whole, [](auto& it) { return it.typedPart(); },
             [](auto& it, float part) { it.SetTypedPart(part); })
      .From(0)
      .SetEase(Ease::linear);
}

}  // namespace engine
