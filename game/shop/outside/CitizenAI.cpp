/*
 * Walks a citizen along a closed loop of waypoints, and measures the length of a route.
 */
#include "game/shop/outside/CitizenAI.h"

#include "engine/render/Renderer.h"
#include "engine/scene/Navigation.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Clock.h"

namespace shop {

void CitizenAI::Started() {
  // Frame and TurnToNextWaypoint need at least one waypoint: they index the list and divide by its
  // size.
  if (_waypoints.empty()) return SetEnabled(false);
  // Waypoints are relative to the parent, whose position is read only once, here.
  if (Ref<SceneObject> parent = object().parent()) _parentWorldPosition = parent->transform().position();
  transform().SetPosition(_parentWorldPosition + _waypoints.front());
  TurnToNextWaypoint();
  if (Ref<Renderer> renderer = object().Get<Renderer>()) renderer->properties().SetFloat("_SpeedZ", speed);
}

void CitizenAI::Frame() {
  Vector3 toGo = _waypoints[_curWaypoint] - transform().localPosition();
  // In a long frame, the citizen may have walked past the waypoint.
  if (toGo.length() < 0.5f || Dot(toGo, transform().forward()) < 0) TurnToNextWaypoint();
  transform().SetPosition(transform().position() + transform().forward() * (speed * TheClock().deltaTime()));
}

void CitizenAI::TurnToNextWaypoint() {
  // After the last waypoint comes the first again: with 4 waypoints, 3 is followed by 0.
  _curWaypoint = (_curWaypoint + 1) % _waypoints.size();
  transform().LookAt(_parentWorldPosition + _waypoints[_curWaypoint]);
}

double CalculatePathHelper::CalculatePath(const Vector3& startPos, const Vector3& destPos) {
  std::vector<Vector3> corners = FindRoute(startPos, destPos);
  double length = 0;
  // A route with fewer than two corners has length 0.
  for (size_t i = 1; i < corners.size(); ++i) length += Distance(corners[i - 1], corners[i]);
  return length;
}

}  // namespace shop
