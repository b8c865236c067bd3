#pragma once

#include <optional>
#include <vector>

#include "engine/Geometry.h"
#include "engine/scene/SceneObject.h"

// Finds the colliders that a ray or a sphere hits.
namespace engine {

// A box that rays and spheres can hit while the component is active. The box turns with its object, and may
// be flat, like a floor.
class BoxCollider : public Component {
 public:
  SETTING(Vector3, center);
  SETTING(Vector3, size, 1, 1, 1);

 protected:
  void Enabled() override;
  void Disabled() override;
};

struct RayHit {
  Ref<BoxCollider> collider;
  Vector3 point;
  float distance = 0;
};

// CastRay returns the nearest hit. CastRayThroughAll returns all hits, the nearest first.
// SceneObject::LayerMaskOf makes the `layers`.
std::optional<RayHit> CastRay(const Ray& ray, float length, LayerMask layers = AllLayers);
std::vector<RayHit> CastRayThroughAll(const Ray& ray, float length, LayerMask layers = AllLayers);

// Returns colliders that the sphere touches, but no more than `atMost`.
std::vector<Ref<BoxCollider>> FindInSphere(const Vector3& center, float radius, LayerMask layers = AllLayers,
                                           size_t atMost = SIZE_MAX);

}  // namespace engine
