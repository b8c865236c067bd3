#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace pathfinder {

// Tells where in a scene people go by the navigation mesh, and not by the grid.
class NavmeshConditionBase : public Component {
 public:
  // The position is relative to the grid's start.
  virtual bool IsNavMeshZone(const Vector3& worldPosition) const = 0;
};

}  // namespace pathfinder
