/*
 * Tests rays and spheres against the boxes of active colliders. Enabled and Disabled keep a shared
 * list of these, and each query walks it, filters by layer and builds a Box from the collider's
 * present transform, so moved objects needn't report anything. Meet and Touches turn their input
 * into the box's own axes, where each axis can be checked separately.
 */
#include "engine/scene/Physics.h"

#include <algorithm>

#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

struct Colliders {
  std::vector<BoxCollider*> working;
};

// The box of a collider in the world. Inside() converts a direction from the world's axes to the box's.
struct Box {
  explicit Box(const BoxCollider& collider) {
    Transform& transform = collider.transform();
    middle = transform.PointToWorld(collider.center);
    turn = transform.rotation();
    Vector3 whole = collider.size * transform.scale();
    // A negative scale would give negative half lengths, which the tests below can't use as
    // bounds.
    half = Vector3(std::abs(whole.x), std::abs(whole.y), std::abs(whole.z)) / 2;
  }
  Vector3 Inside(const Vector3& worldDirection) const { return turn.inverse() * worldDirection; }

  Vector3 middle, half;
  Quaternion turn;
};

// The distance from the ray's origin to the box: 0 if the ray starts inside, none if it misses the box.
std::optional<float> Meet(const Ray& ray, float length, const Box& box) {
  Vector3 from = box.Inside(ray.origin - box.middle), way = box.Inside(ray.direction);
  float enter = 0, leave = length;
  for (float Vector3::* axis : {&Vector3::x, &Vector3::y, &Vector3::z}) {
    float start = from.*axis, step = way.*axis, half = box.half.*axis;
    if (std::abs(step) < 1e-9f) {
      if (std::abs(start) > half) return std::nullopt;
      continue;
    }
    float near = (-half - start) / step, far = (half - start) / step;
    enter = std::max(enter, std::min(near, far));
    leave = std::min(leave, std::max(near, far));
  }
  // Equality counts, so that flat boxes can be hit. A ray that starts 3 above a floor of height 0
  // and points down by 1 gets 3 for both `near` and `far`, and hits at 3. With a `length` of 2,
  // `leave` stays below `enter`, and it misses.
  return enter <= leave ? std::optional(enter) : std::nullopt;
}

bool Touches(const Vector3& center, float radius, const Box& box) {
  Vector3 point = box.Inside(center - box.middle);
  // The point of the box nearest to the center. A center inside the box is its own nearest point,
  // so it touches at any radius.
  Vector3 nearest(std::clamp(point.x, -box.half.x, box.half.x), std::clamp(point.y, -box.half.y, box.half.y),
                  std::clamp(point.z, -box.half.z, box.half.z));
  return (point - nearest).squaredLength() <= radius * radius;
}

template <class Visit>
void VisitColliders(LayerMask layers, const Visit& visit) {
  // Bit n of `layers` admits layer n: the mask 5 admits layers 0 and 2. `visit` mustn't switch
  // colliders on or off, because that changes the list during the walk.
  for (BoxCollider* collider : ResettableSingleton<Colliders>().working)
    if (layers >> collider->object().layer() & 1) visit(*collider);
}

}  // namespace

void BoxCollider::Enabled() { ResettableSingleton<Colliders>().working.push_back(this); }
void BoxCollider::Disabled() { std::erase(ResettableSingleton<Colliders>().working, this); }

std::vector<RayHit> CastRayThroughAll(const Ray& ray, float length, LayerMask layers) {
  std::vector<RayHit> hits;
  VisitColliders(layers, [&](BoxCollider& collider) {
    if (std::optional<float> distance = Meet(ray, length, Box(collider)))
      hits.push_back({&collider, ray.At(*distance), *distance});
  });
  std::ranges::sort(hits, {}, &RayHit::distance);
  return hits;
}

std::optional<RayHit> CastRay(const Ray& ray, float length, LayerMask layers) {
  std::vector<RayHit> hits = CastRayThroughAll(ray, length, layers);
  return hits.empty() ? std::nullopt : std::optional(hits.front());
}

std::vector<Ref<BoxCollider>> FindInSphere(const Vector3& center, float radius, LayerMask layers,
                                           size_t atMost) {
  std::vector<Ref<BoxCollider>> found;
  VisitColliders(layers, [&](BoxCollider& collider) {
    if (found.size() < atMost && Touches(center, radius, Box(collider))) found.push_back(&collider);
  });
  return found;
}

}  // namespace engine
