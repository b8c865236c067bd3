#pragma once

#include "engine/Math.h"

namespace towndefence {

// A random point on the ground, no further than `radius` away.
inline Vector3 Scatter(float radius) {
  const Vector2 point = RandomInDisc() * radius;
  return {point.x, 0, point.y};
}

}  // namespace towndefence
