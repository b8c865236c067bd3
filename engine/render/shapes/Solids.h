#pragma once

#include <optional>
#include <vector>

#include "engine/Math.h"

namespace engine {

ENUM(SolidKind, uint8_t, box, roof, pyramid, ball, dome, cylinder, cone, pill, barrel, ring, floor, shadow,
     spot, ground, sky)

// The description of a solid. Values that are left out follow from its kind and size.
struct SolidForm {
  SolidKind kind = SolidKind::box;
  Vector3 size = Vector3::One();
  std::optional<float> round;  // the radius of its edges
  std::optional<Vector2> top;  // width and depth at the top, as fractions of those at the foot
  int sides = 0;               // of a whole round body; 0: its size decides
  // The degrees that a round body covers. With 180, only its front half is there.
  float sweep = 360;
};

// A simple body around the origin, in its true size. Its edges are rounded, so that it stays closed when it
// is enlarged for its outline. Triangles may face either way, but the normals point to the visible side.
struct Solid {
  struct Corner {
    Vector3 place, normal;
    Vector2 uv;
    float shade = 1;  // brightness; above 1 the colour gets paler
    float alpha = 1;
  };
  std::vector<Corner> corners;
  std::vector<int> triangles;
};

Solid MakeSolid(const SolidForm& form);

}  // namespace engine
