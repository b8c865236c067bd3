#include "engine/scene/Navigation.h"

#include <algorithm>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Clock.h"
#include "libs/base/PerRun.h"

namespace engine {
namespace {

constexpr float turnSpeed = 720;  // degrees a second

Vector3 OnGround(const Vector3& point) { return {point.x, 0, point.z}; }

std::vector<Ref<NavigationGate>>& Gates() { return PerRun<std::vector<Ref<NavigationGate>>>(); }

}  // namespace

std::optional<Vector3> FindGround(const Vector3& near, float distance) {
  return std::abs(near.y) <= distance ? std::optional(OnGround(near)) : std::nullopt;
}

std::vector<Vector3> FindRoute(const Vector3& from, const Vector3& to) {
  std::vector<Vector3> corners{OnGround(from)};
  for (const Ref<NavigationGate>& gate : Gates()) {
    Vector3 middle = gate ? gate->transform().position() : from;
    float before = from.z - middle.z, behind = to.z - middle.z;
    if (before * behind >= 0) continue;
    float nearer = std::abs(from.x - middle.x) < std::abs(to.x - middle.x) ? from.x : to.x;
    float x = std::clamp(nearer, middle.x - gate->width / 2, middle.x + gate->width / 2);
    for (float side : {before, behind})
      corners.push_back({x, 0, middle.z + std::clamp(side, -gate->depth / 2, gate->depth / 2)});
  }
  corners.push_back(OnGround(to));
  return corners;
}

void NavigationGate::Enabled() { Gates().push_back(this); }
void NavigationGate::Disabled() { std::erase(Gates(), this); }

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
    _ahead.erase(_ahead.begin());
    return;
  }
  float step = speed * TheClock().deltaTime();
  if (!_hasPath || _stopped || step <= 0) return;

  Vector3 position = OnGround(transform().position()), corner = _ahead.front(), way = corner - position;
  if (way.squaredLength() > 0) {
    Quaternion ahead = Quaternion::Looking(way), now = transform().rotation();
    float angle = AngleBetween(now, ahead), turn = turnSpeed * TheClock().deltaTime();
    transform().SetRotation(angle <= turn ? ahead : Slerp(now, ahead, turn / angle));
  }
  transform().SetPosition(MoveTowards(position, corner, step));
  if (way.length() <= step) _ahead.erase(_ahead.begin());
  _hasPath = !_ahead.empty();
}

}  // namespace engine
