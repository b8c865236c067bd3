#include "engine/Geometry.h"

#include <doctest/doctest.h>

using namespace engine;

TEST_CASE("a camera's frustum planes enclose the visible space") {
  // The projection of a camera at the origin that looks along z: 90 degrees wide, from 1 to 100 units away.
  Matrix toClip;
  toClip(2, 2) = 101 / 99.0f;
  toClip(2, 3) = -200 / 99.0f;
  toClip(3, 2) = 1;
  toClip(3, 3) = 0;
  std::array<Plane, 6> planes = FrustumPlanes(toClip);
  CHECK(IsInside(planes, {{0, 0, 10}, {1, 1, 1}}));
  CHECK(IsInside(planes, {{11, 0, 10}, {4, 4, 4}}));
  CHECK(!IsInside(planes, {{14, 0, 10}, {4, 4, 4}}));
  CHECK(!IsInside(planes, {{0, 0, -10}, {1, 1, 1}}));
  CHECK(!IsInside(planes, {{0, 0, 110}, {1, 1, 1}}));

  Plane wall = Plane::Through({0, 0, 5}, {0, 0, -1});
  CHECK(*wall.Meet({{}, {0, 0, 1}}) == 5);
  CHECK(!wall.Meet({{}, {0, 0, -1}}));
  CHECK(wall.Reflection().Point({1, 2, 3}) == Vector3(1, 2, 7));
}
