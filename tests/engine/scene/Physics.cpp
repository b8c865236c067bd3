/*
 * Places box colliders by hand and checks what rays and spheres hit, with regard to layer,
 * distance, rotation and activity.
 */
#include "engine/scene/Physics.h"

#include <doctest/doctest.h>

#include "engine/scene/SceneObject.h"

using namespace engine;

namespace {

Ref<BoxCollider> MakeBox(const Vector3& position, const Vector3& size, const char* layer = "Default") {
  Ref<SceneObject> object = SceneObject::Create("box");
  object->transform().SetPosition(position);
  object->SetLayer(SceneObject::LayerNamed(layer));
  Ref<BoxCollider> box = object->Add<BoxCollider>();
  box->size = size;
  return box;
}

}  // namespace

TEST_CASE("rays and spheres hit colliders") {
  Ref<BoxCollider> floor = MakeBox({}, {1000, 0, 1000}, "Floor");
  Ref<BoxCollider> lamp = MakeBox({0, 5, 0}, {2, 2, 2});
  Ray down{{0.5f, 100, 0}, {0, -1, 0}};

  std::vector<RayHit> hits = CastRayThroughAll(down, 3000);
  REQUIRE(hits.size() == 2);
  // The nearest hit comes first. The lamp's top is at 5 + 2 / 2 = 6, which is 94 below the ray's
  // start, so a ray of length 90 falls short.
  CHECK(hits[0].collider == lamp);
  CHECK(hits[0].point == Vector3(0.5f, 6, 0));
  CHECK(CastRay(down, 3000, SceneObject::LayerMaskOf("Floor"))->point == Vector3(0.5f, 0, 0));
  CHECK(!CastRay(down, 90));
  CHECK(!CastRay({{0.5f, 100, 0}, {0, 1, 0}}, 3000));

  // The ray `past` misses the lamp, but hits one of its corners after the lamp was turned by 45 degrees.
  Ray past{{1.2f, 100, 0}, {0, -1, 0}};
  CHECK(CastRay(past, 3000)->collider == floor);
  lamp->transform().SetEuler({0, 45, 0});
  // Half the diagonal of the turned lamp is about 1.41, which is more than 1.2.
  CHECK(CastRay(past, 3000)->collider == lamp);

  CHECK(FindInSphere({0, 7, 0}, 1.1f).size() == 1);
  CHECK(FindInSphere({0, 7, 0}, 0.9f).empty());
  // Lamp and floor are both 2 away from the centre, but the last argument limits the result to
  // one.
  CHECK(FindInSphere({0, 2, 0}, 5, AllLayers, 1).size() == 1);
  lamp->object().SetActive(false);
  CHECK(FindInSphere({0, 7, 0}, 1.1f).empty());
  CHECK(CastRay(down, 3000)->collider == floor);
}
