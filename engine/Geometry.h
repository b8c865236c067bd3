#pragma once

#include <array>
#include <optional>
#include <span>

#include "engine/Math.h"

namespace engine {

struct Ray {
  Vector3 origin;
  Vector3 direction = Vector3::Forward();  // of length 1
  Vector3 At(float distance) const { return origin + direction * distance; }
};

// All points p with Dot(normal, p) + distance = 0. Points on the normal's side lie in front.
struct Plane {
  Vector3 normal = Vector3::Up();  // of length 1
  float distance = 0;

  static Plane Through(const Vector3& point, const Vector3& normal) { return {normal, -Dot(normal, point)}; }
  float DistanceTo(const Vector3& point) const { return Dot(normal, point) + distance; }
  // The distance along the ray to the plane; none when the ray leads away from it or is parallel.
  std::optional<float> Meet(const Ray& ray) const;
  Matrix Reflection() const;
};

// A box along the axes of the world.
struct Bounds {
  Vector3 center, size;
};

// The six planes around what a camera sees, facing inwards. `toClip` transforms the world to clip space.
std::array<Plane, 6> FrustumPlanes(const Matrix& toClip);
// False when the whole box lies behind one of the planes.
bool IsInside(std::span<const Plane> planes, const Bounds& bounds);

// Returns the projection with `plane` as its near plane. `plane` is (normal, distance) in camera space.
Matrix ObliqueProjection(const Matrix& projection, const Vector4& plane);

}  // namespace engine
