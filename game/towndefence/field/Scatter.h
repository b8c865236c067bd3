#pragma once

#include "engine/Math.h"

namespace towndefence {

// A random point on the ground, at most `radius` from the origin.
inline Vector3 Scatter(float radius) {
  const Vector2 point = RandomInDisc() * radius;
  return {point.x, 0, point.y};
}

}  // namespace towndefence
