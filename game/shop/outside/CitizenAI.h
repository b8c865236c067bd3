#pragma once

#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace shop {

// A person in the scenery who walks from waypoint to waypoint, again and again, without the pathfinder.
class CitizenAI final : public Component {
 public:
  SETTING(float, speed, 0.5f);

 protected:
  void Started() override;
  void Frame() override;

 private:
  void TurnToNextWaypoint();

  SETTING(std::vector<Vector3>, _waypoints);  // relative to the parent object
  size_t _curWaypoint = 0;
  Vector3 _parentWorldPosition;
};

struct CalculatePathHelper {
  // The path's length on the navigation mesh; 0 if there is none.
  static double CalculatePath(const Vector3& startPos, const Vector3& destPos);
};

}  // namespace shop
