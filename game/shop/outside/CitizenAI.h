#pragma once

#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace shop {

// Somebody in the scenery who walks the same round for ever. The pathfinder knows nothing of him.
class CitizenAI final : public Component {
 public:
  SETTING(float, speed, 0.5f);

 protected:
  void Started() override;
  void Frame() override;

 private:
  void TurnToNextWaypoint();

  SETTING(std::vector<Vector3>, _waypoints);  // relative to his parent
  size_t _curWaypoint = 0;
  Vector3 _parentWorldPosition;
};

struct CalculatePathHelper {
  // The distance by the navigation mesh; 0 if there is no way.
  static double CalculatePath(const Vector3& startPos, const Vector3& destPos);
};

}  // namespace shop
