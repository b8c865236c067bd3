/*
 * Finds where rays meet planes, mirrors space at a plane and tests boxes against a camera's view.
 * FrustumPlanes turns a clip matrix into inward planes, and IsInside checks a box against them.
 * The functions work on their arguments alone.
 */
#include "engine/Geometry.h"

#include <algorithm>

namespace engine {

std::optional<float> Plane::Meet(const Ray& ray) const {
  float approach = -Dot(normal, ray.direction), height = DistanceTo(ray.origin);
  if (std::abs(approach) < 1e-9f || height / approach < 0) return std::nullopt;
  return height / approach;
}

Matrix Plane::Reflection() const {
  Matrix result;
  const float n[3] = {normal.x, normal.y, normal.z};
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column < 3; ++column) result(row, column) -= 2 * n[row] * n[column];
    // For a ground at y = 3, `distance` is -3 and this gives 6, so a point at y = 5 lands at -5 +
    // 6 = 1.
    result(row, 3) = -2 * distance * n[row];
  }
  return result;
}

std::array<Plane, 6> FrustumPlanes(const Matrix& toClip) {
  std::array<Plane, 6> planes;
  for (int i = 0; i < 6; ++i) {
    float sign = i % 2 ? -1 : 1;
    // A visible point has -w <= x, y, z <= w in clip space, so each plane is the w row plus or
    // minus another row.
    auto part = [&](int column) { return toClip(3, column) + sign * toClip(i / 2, column); };
    Vector3 normal(part(0), part(1), part(2));
    float length = std::max(normal.length(), 1e-20f);
    planes[size_t(i)] = {normal / length, part(3) / length};
  }
  return planes;
}

bool IsInside(std::span<const Plane> planes, const Bounds& bounds) {
  return std::ranges::all_of(planes, [&](const Plane& plane) {
    Vector3 reach(std::abs(plane.normal.x), std::abs(plane.normal.y), std::abs(plane.normal.z));
    // Tests the box corner farthest along the normal. A box beyond an edge of the view can still
    // pass, as no single plane excludes it.
    return plane.DistanceTo(bounds.center) + Dot(reach, bounds.size) / 2 >= 0;
  });
}

Matrix ObliqueProjection(const Matrix& projection, const Vector4& plane) {
  // Scales the plane so that one far corner of the view stays on the far plane: the corner that lies farthest
  // in front of `plane`.
  auto sign = [](float value) { return value < 0 ? -1.0f : value > 0 ? 1.0f : 0.0f; };
  Vector4 corner = projection.Inverse() * Vector4{sign(plane.x), sign(plane.y), 1, 1};
  float scale = 2 / (plane.x * corner.x + plane.y * corner.y + plane.z * corner.z + plane.w * corner.w);
  Matrix result = projection;
  const float parts[4] = {plane.x, plane.y, plane.z, plane.w};
  // Clip space is cut where z + w = 0, so row 2 plus row 3 must be the scaled plane. At the corner
  // this sum is 2 and w is 1, which leaves z = 1, the far plane.
  for (int column = 0; column < 4; ++column)
    result(2, column) = parts[column] * scale - projection(3, column);
  return result;
}

}  // namespace engine
