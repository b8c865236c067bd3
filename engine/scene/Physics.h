#pragma once

#include <optional>
#include <vector>

#include "engine/Geometry.h"
#include "engine/scene/SceneObject.h"

// What rays and spheres meet. There are no bodies and no forces: colliders are areas that can be found.
namespace engine {

// A box that rays and spheres meet, in the object's own directions. It can be flat: a floor. From the moment
// its object is switched off it isn't found any more.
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

// The nearest hit, or all, the nearest first. Layers: SceneObject::LayerMaskOf.
std::optional<RayHit> CastRay(const Ray& ray, float length, LayerMask layers = AllLayers);
std::vector<RayHit> CastRayThroughAll(const Ray& ray, float length, LayerMask layers = AllLayers);

// Some of the colliders that a sphere touches, at most as many as asked for.
std::vector<Ref<BoxCollider>> FindInSphere(const Vector3& center, float radius, LayerMask layers = AllLayers,
                                           size_t atMost = SIZE_MAX);

}  // namespace engine
