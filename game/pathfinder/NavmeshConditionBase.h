#pragma once

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace pathfinder {

// Tells in which part of a scene the navigation mesh guides people. Elsewhere, the pathfinder does.
class NavmeshConditionBase : public Component {
 public:
  // The position is relative to IPathfinderService::gridStartPosition.
  virtual bool IsNavMeshZone(const Vector3& worldPosition) const = 0;
};

}  // namespace pathfinder
