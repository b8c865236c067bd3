/*
 * Makes the tweens for transforms, from plain value changes to rotations, jumps, paths, punches
 * and shakes. A maker pairs a property, which reads and writes the transform, with a motion whose
 * At() gives the value for a progress. Make registers the motion at once, and the returned handle
 * shares it. Begin() works out what depends on the start value, such as the rotation axis or the
 * points of a path. Punches and shakes are paths too, with points relative to the start and a
 * return to it.
 */
#include "engine/motion/Tweens.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/motion/Motion.h"
#include "libs/base/Random.h"

namespace engine {
namespace detail {
namespace {

constexpr float pi = std::numbers::pi_v<float>;

// Rotates an object the shortest way. The values are quaternions.
class TurnMotion final : public ValueMotion {
 public:
  using ValueMotion::ValueMotion;

  void Begin() override {
    ValueMotion::Begin();
    // The rotation that leads from _from to _to when it is applied on the left, as At() does.
    Quaternion way = FromNumbers<Quaternion>(_to) * FromNumbers<Quaternion>(_from).inverse();
    // A quaternion and its negative are the same rotation, and the one with w >= 0 turns by at
    // most 180 degrees. A turn of 270 degrees has w = -0.71, so the flip makes it 90 degrees the
    // other way.
    float side = way.w < 0 ? -1 : 1;
    Vector3 axis = Vector3(way.x, way.y, way.z) * side;
    if (axis == Vector3()) return;
    _axis = axis;
    _degrees = 2 * std::atan2(axis.length(), way.w * side) * 180 / pi;
  }
  void MoveOn(double times) override { _from = At(times); }

 private:
  Numbers At(double progress) const override {
    return ToNumbers(Quaternion::FromAxis(_axis, _degrees * float(progress)) *
                     FromNumbers<Quaternion>(_from));
  }

  Vector3 _axis = Vector3::Up();
  float _degrees = 0;
};

// Moves an object in an arc.
class JumpMotion final : public ValueMotion {
 public:
  JumpMotion(Property property, const Vector3& to, float seconds, float height)
      : ValueMotion(std::move(property), ToNumbers(to), seconds, whole), _height(height) {}

 private:
  Numbers At(double progress) const override {
    Numbers place = ValueMotion::At(progress);
    // 4p(1 - p) is 0 at both ends and 1 halfway. With a height of 2, a quarter of the way gives
    // 1.5 on top of the straight line.
    place[1] += _height * 4 * progress * (1 - progress);
    return place;
  }

  float _height;
};

// Moves an object along a line of points.
class PathMotion final : public ValueMotion {
 public:
  struct Way {
    std::vector<Vector3> points;
    // The time to each point from the previous one. If empty, it depends on the distance.
    std::vector<float> seconds;
    PathType type = PathType::linear;
    bool fromStart = false;  // the points are relative to the position at the start
  };

  PathMotion(Property property, float seconds, Way way)
      : ValueMotion(std::move(property), {}, seconds, whole), _way(std::move(way)) {
    // Timed pieces ease by themselves in At(), and another ease over the whole would distort their
    // times.
    if (!_way.seconds.empty()) easing = Ease::linear;
  }

  void Begin() override {
    ValueMotion::Begin();
    auto start = FromNumbers<Vector3>(_from);
    _line = {start};
    for (const Vector3& point : _way.points) _line.push_back(_way.fromStart ? start + point : point);
    if (_way.type == PathType::curved) _line = Curved(_line);

    _marks = {0};
    for (size_t i = 1; i < _line.size(); ++i) {
      // Times belong to points one to one, so they need an uncurved line, because Curved() adds
      // points. The makers below give times with PathType::linear only.
      bool timed = i <= _way.seconds.size();
      _marks.push_back(_marks.back() + (timed ? _way.seconds[i - 1] : Distance(_line[i - 1], _line[i])));
    }
  }

 private:
  // A curved line through all points, with ten straight pieces from each to the next.
  static std::vector<Vector3> Curved(const std::vector<Vector3>& points) {
    constexpr int pieces = 10;
    std::vector<Vector3> line{points.front()};
    for (size_t i = 1; i < points.size(); ++i) {
      const Vector3 &a = points[i - 1], &b = points[i];
      // The direction at a point is half the way between its neighbours, so the pieces meet there
      // without a corner. An end point has one neighbour and stands in for the other itself.
      Vector3 outOfA = (b - points[i > 1 ? i - 2 : 0]) * 0.5f;
      Vector3 intoB = (points[std::min(i + 1, points.size() - 1)] - a) * 0.5f;
      for (int piece = 1; piece <= pieces; ++piece) {
        float t = float(piece) / pieces, u = 1 - t;
        // Cubic Hermite weights: t = 0 gives a, and t = 1 gives b. Two points make a line of 11
        // entries, and three make 21.
        line.push_back((a * (1 + 2 * t) + outOfA * t) * (u * u) + (b * (1 + 2 * u) - intoB * u) * (t * t));
      }
    }
    return line;
  }

  Numbers At(double progress) const override {
    if (_line.size() < 2) return _from;
    // Clamped, so an ease that overshoots stops at the end of the line.
    float way = _marks.back() * Clamp01(float(progress));
    // Finds the first mark beyond `way`. With marks 0, 1 and 3 and progress 0.5, way is 1.5, next
    // is 2 and part is 0.25. As _marks[next] > way >= _marks[next - 1], the division below is
    // never by zero, even if two points coincide.
    size_t next = size_t(std::ranges::upper_bound(_marks, way) - _marks.begin());
    if (next == _line.size()) return ToNumbers(_line.back());
    float part = (way - _marks[next - 1]) / (_marks[next] - _marks[next - 1]);
    if (!_way.seconds.empty()) part = Easing(Ease::inOutSine).At(part);
    return ToNumbers(Lerp(_line[next - 1], _line[next], part));
  }

  Way _way;
  std::vector<Vector3> _line;
  // The time from the start to each point, or the distance if `_way` has no times.
  std::vector<float> _marks;
};

// ---- properties of a transform

Property Position(Transform& transform) {
  return PropertyOf(
      transform, [](Transform& it) { return it.position(); },
      [](Transform& it, const Vector3& position) { it.SetPosition(position); });
}
Property LocalPosition(Transform& transform) {
  return PropertyOf(
      transform, [](Transform& it) { return it.localPosition(); },
      [](Transform& it, const Vector3& position) { it.SetLocalPosition(position); });
}
Property Scale(Transform& transform) {
  return PropertyOf(
      transform, [](Transform& it) { return it.localScale(); },
      [](Transform& it, const Vector3& scale) { it.SetLocalScale(scale); });
}
Property Rotation(Transform& transform) {
  return PropertyOf(
      transform, [](Transform& it) { return it.rotation(); },
      [](Transform& it, const Quaternion& rotation) { it.SetRotation(rotation); });
}
Property LocalRotation(Transform& transform) {
  return PropertyOf(
      transform, [](Transform& it) { return it.localRotation(); },
      [](Transform& it, const Quaternion& rotation) { it.SetLocalRotation(rotation); });
}
Property LocalAngles(Transform& transform) {
  return PropertyOf(
      transform, [](Transform& it) { return it.localEuler(); },
      [](Transform& it, const Vector3& degrees) { it.SetLocalEuler(degrees); });
}

template <class Kind, class... Arguments>
std::shared_ptr<Motion> Make(Arguments&&... arguments) {
  // The list of tweens holds the motion too, so it runs even if the caller drops the handle.
  auto motion = std::make_shared<Kind>(std::forward<Arguments>(arguments)...);
  Start(motion);
  return motion;
}

}  // namespace

std::shared_ptr<Motion> StartTween(Property property, const Numbers& to, float seconds, int part) {
  return Make<ValueMotion>(std::move(property), to, seconds, part);
}

// The cast is unchecked: `tween` must be a ValueMotion, as those from Make are.
void StartFrom(Motion& tween, const Numbers& value) { static_cast<ValueMotion&>(tween).StartFrom(value); }

}  // namespace detail

using namespace detail;

ValueTween<Vector3> TweenMove(InSpace thing, const Vector3& to, float seconds) {
  return ValueTween<Vector3>(StartTween(Position(*thing.transform), ToNumbers(to), seconds));
}
ValueTween<float> TweenMove(InSpace thing, Axis axis, float to, float seconds) {
  return ValueTween<float>(StartTween(Position(*thing.transform), ToNumbers(to), seconds, int(axis)));
}
ValueTween<Vector3> TweenLocalMove(InSpace thing, const Vector3& to, float seconds) {
  return ValueTween<Vector3>(StartTween(LocalPosition(*thing.transform), ToNumbers(to), seconds));
}
ValueTween<float> TweenLocalMove(InSpace thing, Axis axis, float to, float seconds) {
  return ValueTween<float>(StartTween(LocalPosition(*thing.transform), ToNumbers(to), seconds, int(axis)));
}

ValueTween<Angles> TweenRotate(InSpace thing, const Vector3& degrees, float seconds) {
  return ValueTween<Angles>(
      Make<TurnMotion>(Rotation(*thing.transform), ToNumbers(Angles(degrees)), seconds, whole));
}
ValueTween<Angles> TweenLocalRotate(InSpace thing, const Vector3& degrees, float seconds) {
  return ValueTween<Angles>(
      Make<TurnMotion>(LocalRotation(*thing.transform), ToNumbers(Angles(degrees)), seconds, whole));
}
ValueTween<Vector3> TweenLocalAngles(InSpace thing, const Vector3& degrees, float seconds) {
  return ValueTween<Vector3>(StartTween(LocalAngles(*thing.transform), ToNumbers(degrees), seconds));
}

ValueTween<float> TweenScale(InSpace thing, float to, float seconds) {
  return ValueTween<float>(StartTween(Scale(*thing.transform), ToNumbers(to), seconds, uniform));
}
ValueTween<Vector3> TweenScale(InSpace thing, const Vector3& to, float seconds) {
  return ValueTween<Vector3>(StartTween(Scale(*thing.transform), ToNumbers(to), seconds));
}
ValueTween<float> TweenScale(InSpace thing, Axis axis, float to, float seconds) {
  return ValueTween<float>(StartTween(Scale(*thing.transform), ToNumbers(to), seconds, int(axis)));
}

// ---- punches and shakes

namespace {

// At least two swings, one out and one back: 10 per second gives 5 in half a second, but 2 rather
// than 1 in 0.1 seconds.
int SwingsIn(float seconds, int vibrato) { return std::max(2, int(float(vibrato) * seconds)); }

// A path through these points and back to the start. They are relative to the start value.
PathMotion::Way Swings(std::vector<Vector3> points, float seconds) {
  // The zero point at the end brings the value back, so count - 1 points make count swings of
  // equal time.
  points.emplace_back();
  std::vector<float> times(points.size(), seconds / float(points.size()));
  return {std::move(points), std::move(times), PathType::linear, true};
}

Tween Punch(Property property, const Vector3& strength, float seconds, int vibrato, float elasticity) {
  int count = SwingsIn(seconds, vibrato);
  std::vector<Vector3> points;
  // With 5 swings and elasticity 1 the factors are 1, -0.8, 0.6 and -0.4, then Swings adds the 0.
  // With elasticity 0, every second point is the start itself.
  for (int i = 0; i < count - 1; ++i)
    points.push_back(strength * ((1 - float(i) / float(count)) * (i % 2 ? -elasticity : 1)));
  return ValueTween<Vector3>(
      Make<PathMotion>(std::move(property), seconds, Swings(std::move(points), seconds)));
}

}  // namespace

Tween TweenPunchScale(InSpace thing, const Vector3& strength, float seconds, int vibrato, float elasticity) {
  return Punch(Scale(*thing.transform), strength, seconds, vibrato, elasticity);
}
Tween TweenPunchMove(InSpace thing, const Vector3& strength, float seconds, int vibrato, float elasticity) {
  return Punch(LocalPosition(*thing.transform), strength, seconds, vibrato, elasticity);
}

Tween TweenShake(InSpace thing, const Vector3& strength, float seconds, int vibrato, float randomness,
                 bool fadeOut) {
  int count = SwingsIn(seconds, vibrato);
  std::vector<Vector3> points;
  float angle = Chance().Range(0.0f, 360.0f);
  for (int i = 0; i < count - 1; ++i) {
    float size = fadeOut ? 1 - float(i) / float(count) : 1;
    // A circle in x and y, with a random share in z. A strength of 0 on an axis keeps the shake
    // off it.
    Vector3 way{std::cos(angle * pi / 180), std::sin(angle * pi / 180), Chance().Range(-1.0f, 1.0f)};
    points.push_back(way * strength * size);
    // Half a turn plus or minus `randomness`: with 90, the next swing lies 90 to 270 degrees
    // further on.
    angle += 180 + Chance().Range(-randomness, randomness);
  }
  return ValueTween<Vector3>(
      Make<PathMotion>(LocalPosition(*thing.transform), seconds, Swings(std::move(points), seconds)));
}

// ---- along a path

Tween TweenPath(InSpace thing, std::vector<Vector3> points, float seconds, PathType type) {
  // Without times the marks are distances, so the speed is even apart from the ease.
  return ValueTween<Vector3>(
      Make<PathMotion>(Position(*thing.transform), seconds, PathMotion::Way{std::move(points), {}, type}));
}
Tween TweenLocalPath(InSpace thing, std::vector<Vector3> points, float seconds, PathType type) {
  return ValueTween<Vector3>(Make<PathMotion>(LocalPosition(*thing.transform), seconds,
                                              PathMotion::Way{std::move(points), {}, type}));
}
Tween TweenLocalSteps(InSpace thing, std::vector<Vector3> points, std::vector<float> seconds) {
  // Surplus times are dropped and missing ones become 0, so the points without a time take none.
  seconds.resize(points.size());
  float all = 0;
  // The sum is the duration of the motion, so with the linear ease one second of play is one
  // second of these times.
  for (float part : seconds) all += part;
  return ValueTween<Vector3>(
      Make<PathMotion>(LocalPosition(*thing.transform), all,
                       PathMotion::Way{std::move(points), std::move(seconds), PathType::linear, true}));
}
Tween TweenJump(InSpace thing, const Vector3& to, float height, float seconds) {
  return ValueTween<Vector3>(Make<JumpMotion>(Position(*thing.transform), to, seconds, height));
}

}  // namespace engine
