/*
 * Finds ways over the plane y = 0 and walks objects along them. Gates and obstacles enter
 * themselves in two shared lists while they are active, and FindRoute reads these anew on each
 * call. It first adds two corners for each gate to be passed, then lets AroundObstacles bend the
 * last stretch. An agent only notes its destination; Step, a listener of FramePhase::agents, asks
 * for the route and in later frames uses up the corners in `_ahead`.
 */
#include "engine/scene/Navigation.h"

#include <algorithm>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

constexpr float turnSpeed = 720;  // degrees a second

Vector3 OnGround(const Vector3& point) { return {point.x, 0, point.z}; }

std::vector<Ref<NavigationGate>>& Gates() { return ResettableSingleton<std::vector<Ref<NavigationGate>>>(); }

std::vector<Ref<NavigationObstacle>>& Obstacles() {
  return ResettableSingleton<std::vector<Ref<NavigationObstacle>>>();
}

struct Square {
  Vector3 middle;
  float half;

  // Clips the way, which runs from 0 at `from` to 1 at `to`, to the square on each axis, and
  // checks whether a piece is left. With half 1 around the origin, walking from x = -3 to 3 at z =
  // 0 leaves 1/3 to 2/3. Running along a side doesn't count. If both points are the same, the
  // result tells whether the point is inside.
  bool IsCrossed(const Vector3& from, const Vector3& to) const {
    float enters = 0, leaves = 1;
    for (float Vector3::* axis : {&Vector3::x, &Vector3::z}) {
      float start = from.*axis - middle.*axis, way = to.*axis - from.*axis;
      if (way == 0 && std::abs(start) >= half) return false;
      if (way == 0) continue;
      float one = (-half - start) / way, other = (half - start) / way;
      enters = std::max(enters, std::min(one, other));
      leaves = std::min(leaves, std::max(one, other));
    }
    return enters < leaves;
  }
};

// Returns the corners of the shortest way around all obstacles, without `from` and `to`. Empty if the way is
// straight or doesn't exist.
std::vector<Vector3> AroundObstacles(const Vector3& from, const Vector3& to) {
  std::vector<Square> squares;
  for (const Ref<NavigationObstacle>& obstacle : Obstacles()) {
    if (!obstacle) continue;
    Square square{OnGround(obstacle->transform().position()), obstacle->size / 2};
    if (!square.IsCrossed(from, from) && !square.IsCrossed(to, to)) squares.push_back(square);
  }
  auto isFree = [&](const Vector3& a, const Vector3& b) {
    return std::ranges::none_of(squares, [&](const Square& square) { return square.IsCrossed(a, b); });
  };
  if (isFree(from, to)) return {};

  struct Node {
    Vector3 place;
    float distance = INFINITY;
    const Node* before = nullptr;
    bool isDone = false;
  };
  std::vector<Node> nodes{{from, 0}, {to}};
  // Corners lie 0.01 outside their square, so that ways along its sides are free. After this loop
  // `nodes` mustn't grow, because `goal` and the `before` pointers refer to its elements.
  for (const Square& square : squares)
    for (Vector3 side : {Vector3(1, 0, 1), Vector3(1, 0, -1), Vector3(-1, 0, 1), Vector3(-1, 0, -1)})
      if (Vector3 corner = square.middle + side * (square.half + 0.01f); isFree(corner, corner))
        nodes.push_back({corner});

  const Node& goal = nodes[1];
  while (!goal.isDone) {
    // Picks the nearest node that isn't done, as false sorts before true. If even that one is
    // infinitely far, the goal can't be reached.
    Node& nearest = *std::ranges::min_element(
        nodes, {}, [](const Node& node) { return std::pair(node.isDone, node.distance); });
    if (std::isinf(nearest.distance)) return {};
    nearest.isDone = true;
    for (Node& next : nodes) {
      float distance = nearest.distance + Distance(nearest.place, next.place);
      if (distance < next.distance && isFree(nearest.place, next.place))
        next = {next.place, distance, &nearest};
    }
  }
  std::vector<Vector3> corners;
  for (const Node* node = goal.before; node->before; node = node->before)
    corners.insert(corners.begin(), node->place);
  return corners;
}

}  // namespace

std::optional<Vector3> FindGround(const Vector3& near, float distance) {
  return std::abs(near.y) <= distance ? std::optional(OnGround(near)) : std::nullopt;
}

std::vector<Vector3> FindRoute(const Vector3& from, const Vector3& to) {
  std::vector<Vector3> corners{OnGround(from)};
  for (const Ref<NavigationGate>& gate : Gates()) {
    // A gate that is gone gets `from` as its middle. Then `before` is 0, and the loop skips it
    // before `gate` is used.
    Vector3 middle = gate ? gate->transform().position() : from;
    float before = from.z - middle.z, behind = to.z - middle.z;
    if (before * behind >= 0) continue;
    // Takes the x of whichever end is nearer to the gate, moved into the opening. For a gate 2
    // wide and 2 deep at the origin, the path from (5, 0, -4) to (3, 0, 6) takes 3, clamped to 1,
    // and gets the corners (1, 0, -1) and (1, 0, 1).
    float nearer = std::abs(from.x - middle.x) < std::abs(to.x - middle.x) ? from.x : to.x;
    float x = std::clamp(nearer, middle.x - gate->width / 2, middle.x + gate->width / 2);
    for (float side : {before, behind})
      corners.push_back({x, 0, middle.z + std::clamp(side, -gate->depth / 2, gate->depth / 2)});
  }
  for (const Vector3& corner : AroundObstacles(corners.back(), OnGround(to))) corners.push_back(corner);
  corners.push_back(OnGround(to));
  return corners;
}

void NavigationGate::Enabled() { Gates().push_back(this); }
void NavigationGate::Disabled() { std::erase(Gates(), this); }

void NavigationObstacle::Enabled() { Obstacles().push_back(this); }

void NavigationObstacle::Disabled() { std::erase(Obstacles(), this); }

void NavigationAgent::SetDestination(const Vector3& destination) {
  _destination = OnGround(destination);
  _pending = true;
}

Vector3 NavigationAgent::destination() const {
  return _pending || _hasPath ? _destination : transform().position();
}

void NavigationAgent::ClearPath() { _pending = _hasPath = false; }

void NavigationAgent::Warp(const Vector3& position) {
  ClearPath();
  transform().SetPosition(OnGround(position));
}

float NavigationAgent::remainingDistance() const {
  return Distance(OnGround(transform().position()), OnGround(destination()));
}

std::vector<Vector3> NavigationAgent::corners() const {
  return _hasPath ? FindRoute(transform().position(), _destination) : std::vector<Vector3>();
}

void NavigationAgent::Enabled() { TheFrameLoop().at(FramePhase::agents).Add(this, &NavigationAgent::Step); }

void NavigationAgent::Disabled() {
  TheFrameLoop().at(FramePhase::agents).Remove(this, &NavigationAgent::Step);
  ClearPath();
}

void NavigationAgent::Step() {
  if (_pending) {
    _pending = false;
    _hasPath = true;
    _ahead = FindRoute(transform().position(), _destination);
    // Drops the start. FindRoute also returns the destination, so `_ahead` isn't empty, which
    // front() relies on.
    _ahead.erase(_ahead.begin());
    return;
  }
  float step = speed * TheClock().deltaTime();
  if (!_hasPath || _stopped || step <= 0) return;

  Vector3 position = OnGround(transform().position()), corner = _ahead.front(), way = corner - position;
  if (way.squaredLength() > 0) {
    Quaternion ahead = Quaternion::Looking(way), now = transform().rotation();
    float angle = AngleBetween(now, ahead), turn = turnSpeed * TheClock().deltaTime();
    // With frames of 1/60 second, `turn` is 12 degrees, so a turn of 90 degrees begins with a
    // Slerp by 12/90. An angle of 0 takes the first branch and never becomes a divisor.
    transform().SetRotation(angle <= turn ? ahead : Slerp(now, ahead, turn / angle));
  }
  transform().SetPosition(MoveTowards(position, corner, step));
  // A step ends at the corner even if some of its length is left over.
  if (way.length() <= step) _ahead.erase(_ahead.begin());
  _hasPath = !_ahead.empty();
}

}  // namespace engine
