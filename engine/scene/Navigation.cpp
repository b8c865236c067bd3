#include "engine/scene/Navigation.h"

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Clock.h"

namespace engine {
namespace {

constexpr float turnSpeed = 720;  // degrees a second

Vector3 OnGround(const Vector3& point) { return {point.x, 0, point.z}; }

}  // namespace

std::optional<Vector3> FindGround(const Vector3& near, float distance) {
  return std::abs(near.y) <= distance ? std::optional(OnGround(near)) : std::nullopt;
}

std::vector<Vector3> FindRoute(const Vector3& from, const Vector3& to) {
  return {OnGround(from), OnGround(to)};
}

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
    return;
  }
  float step = speed * TheClock().deltaTime();
  if (!_hasPath || _stopped || step <= 0) return;

  Vector3 position = OnGround(transform().position()), way = _destination - position;
  if (way.squaredLength() > 0) {
    Quaternion ahead = Quaternion::Looking(way), now = transform().rotation();
    float angle = AngleBetween(now, ahead), turn = turnSpeed * TheClock().deltaTime();
    transform().SetRotation(angle <= turn ? ahead : Slerp(now, ahead, turn / angle));
  }
  transform().SetPosition(MoveTowards(position, _destination, step));
  if (way.length() <= step) _hasPath = false;
}

}  // namespace engine
