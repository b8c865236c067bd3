#pragma once

#include <array>
#include <cmath>
#include <concepts>
#include <memory>
#include <type_traits>
#include <utility>

#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Transform.h"

// The types that the functions of Tweens.h use.
namespace engine {

// A rotation, given as the angles around the three axes.
struct Angles : Vector3 {
  using Vector3::Vector3;
  Angles(const Vector3& degrees) : Vector3(degrees) {}
};

// The transform of a scene object. Made from a pointer or Ref to the object, a component or the transform.
struct InSpace {
  template <class Thing>
  InSpace(const Thing& thing) {
    if constexpr (std::same_as<std::remove_cvref_t<decltype(*thing)>, Transform>)
      transform = &*thing;
    else
      transform = &thing->transform();
  }
  Transform* transform;
};

namespace detail {

// The numbers of a value: a float has one, a Vector3 three, a Color four.
using Numbers = std::array<double, 4>;

template <class T>
Numbers ToNumbers(const T& value) {
  if constexpr (std::is_arithmetic_v<T>) {
    return {double(value)};
  } else if constexpr (std::is_same_v<T, Vector2>) {
    return {value.x, value.y};
  } else if constexpr (std::is_same_v<T, Vector3>) {
    return {value.x, value.y, value.z};
  } else if constexpr (std::is_same_v<T, Angles>) {
    return ToNumbers(Quaternion::FromEuler(value));
  } else if constexpr (std::is_same_v<T, Color>) {
    return {value.r, value.g, value.b, value.a};
  } else {
    return {value.x, value.y, value.z, value.w};
  }
}

template <class T>
T FromNumbers(const Numbers& n) {
  if constexpr (std::is_integral_v<T>)
    return T(std::llround(n[0]));
  else if constexpr (std::is_arithmetic_v<T>)
    return T(n[0]);
  else if constexpr (std::is_same_v<T, Vector2>)
    return {float(n[0]), float(n[1])};
  else if constexpr (std::is_same_v<T, Vector3>)
    return {float(n[0]), float(n[1]), float(n[2])};
  else
    return {float(n[0]), float(n[1]), float(n[2]), float(n[3])};
}

// A property of an object that can be read and set.
struct Property {
  AliveFlag life;  // of the object that has the property
  void* object = nullptr;
  Numbers (*get)(void* object) = nullptr;
  void (*set)(void* object, const Numbers& value) = nullptr;
  // For TweenValue: the two functions that it calls. `object` points to them.
  std::shared_ptr<void> functions;
};

// `get` and `set` must be lambdas without captures, because only their types are used.
template <class Object, class Get, class Set>
Property PropertyOf(Object& object, Get, Set) {
  using Value = std::remove_cvref_t<std::invoke_result_t<Get, Object&>>;
  return {object.life(), &object,
          [](void* object) { return ToNumbers(Get{}(*static_cast<Object*>(object))); },
          [](void* object, const Numbers& value) {
            Set{}(*static_cast<Object*>(object), FromNumbers<Value>(value));
          }};
}

// Type is Start or, if Start is a function, what it returns.
template <class Start>
struct ValueOf {
  using Type = Start;
};
template <std::invocable Start>
struct ValueOf<Start> {
  using Type = std::remove_cvref_t<std::invoke_result_t<Start>>;
};

template <class Value, class Start, class Set>
Property PropertyOfFunctions(const Tracked* owner, Start start, Set set) {
  struct Functions {
    Start start;
    Set set;
  };
  auto functions = std::make_shared<Functions>(std::move(start), std::move(set));
  return {owner ? owner->life() : AliveFlag(), functions.get(),
          [](void* functions) {
            Start& start = static_cast<Functions*>(functions)->start;
            if constexpr (std::invocable<Start>)
              return ToNumbers(start());
            else
              return ToNumbers(start);
          },
          [](void* functions, const Numbers& value) {
            static_cast<Functions*>(functions)->set(FromNumbers<Value>(value));
          },
          functions};
}

// What a tween changes of a value. `whole`: all. `uniform`: all numbers, equally. 0, 1 or 2: only x, y or z.
enum Part : int { uniform = -2, whole = -1 };
std::shared_ptr<Motion> StartTween(Property property, const Numbers& to, float seconds, int part = whole);
void StartFrom(Motion& tween, const Numbers& value);

}  // namespace detail

template <class T>
class ValueTween : public TweenKind<ValueTween<T>> {
 public:
  explicit ValueTween(std::shared_ptr<detail::Motion> motion) : TweenKind<ValueTween<T>>(std::move(motion)) {}

  // Sets the first value and applies it at once. Without this call, the first value is what the property has
  // when the tween begins.
  ValueTween& From(const T& value) {
    detail::StartFrom(*this->_motion, detail::ToNumbers(value));
    return *this;
  }
};

namespace detail {
template <class T, class Thing, class Get, class Set>
ValueTween<T> TweenOf(const Thing& thing, const T& to, float seconds, int part, Get get, Set set) {
  return ValueTween<T>(StartTween(PropertyOf(*thing, get, set), ToNumbers(to), seconds, part));
}
}  // namespace detail
}  // namespace engine
