#pragma once

#include "engine/Math.h"

namespace towndefence {

// Returns a random point on the ground, at most `radius` away from the origin.
inline Vector3 Scatter(float radius) {
  const Vector2 point = RandomInDisc() * radius;
  return {point.x, 0, point.y};
}

}  // namespace towndefence
