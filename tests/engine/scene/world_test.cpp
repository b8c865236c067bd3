/*
 * Checks physics queries, walking agents and the tests for what lies in view. Colliders answer
 * rays and spheres right after a change, without a frame in between. An agent finds its way and
 * walks during TheFrameLoop().Step(), so its case is a fixed sequence of frames, and a check there
 * relies on the frames before it.
 */
#include <doctest/doctest.h>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/Navigation.h"
#include "engine/scene/Physics.h"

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

TEST_CASE("rays and spheres meet colliders") {
  Ref<BoxCollider> floor = MakeBox({}, {1000, 0, 1000}, "Floor");
  Ref<BoxCollider> lamp = MakeBox({0, 5, 0}, {2, 2, 2});
  Ray down{{0.5f, 100, 0}, {0, -1, 0}};

  // The nearest hit comes first. Sizes are full lengths, so the top of the lamp is at 5 + 2 / 2 =
  // 6.
  std::vector<RayHit> hits = CastRayThroughAll(down, 3000);
  REQUIRE(hits.size() == 2);
  CHECK(hits[0].collider == lamp);
  CHECK(hits[0].point == Vector3(0.5f, 6, 0));
  CHECK(CastRay(down, 3000, SceneObject::LayerMaskOf("Floor"))->point == Vector3(0.5f, 0, 0));
  // The nearest surface is 100 - 6 = 94 away, out of reach for a ray of 90.
  CHECK(!CastRay(down, 90));
  CHECK(!CastRay({{0.5f, 100, 0}, {0, 1, 0}}, 3000));

  // Turned by 45 degrees about y its corner reaches further out, its side less far.
  Ray past{{1.2f, 100, 0}, {0, -1, 0}};
  // The lamp's side is at 1, so the ray at 1.2 passes it. Once turned, its corner reaches sqrt(2),
  // about 1.41.
  CHECK(CastRay(past, 3000)->collider == floor);
  lamp->transform().SetEuler({0, 45, 0});
  CHECK(CastRay(past, 3000)->collider == lamp);

  CHECK(FindInSphere({0, 7, 0}, 1.1f).size() == 1);
  CHECK(FindInSphere({0, 7, 0}, 0.9f).empty());
  // Floor and lamp are both 2 away from the centre, but the last argument limits the result to
  // one.
  CHECK(FindInSphere({0, 2, 0}, 5, AllLayers, 1).size() == 1);
  lamp->object().SetActive(false);
  CHECK(FindInSphere({0, 7, 0}, 1.1f).empty());
  CHECK(CastRay(down, 3000)->collider == floor);
}

TEST_CASE("a figure walks and arrives") {
  Ref<NavigationAgent> agent = SceneObject::Create("figure")->Add<NavigationAgent>();
  agent->speed = 2;
  auto arrived = [&] {
    return !agent->isPathPending() && !agent->hasPath() && agent->remainingDistance() < 0.1f;
  };
  CHECK(arrived());

  agent->SetDestination({3, 7, 0});
  CHECK(agent->isPathPending());
  CHECK(!arrived());
  TheFrameLoop().Step(1);  // finds the way
  CHECK(agent->hasPath());
  // The way ends at height 0, not at the 7 that was asked for.
  CHECK(agent->corners().back() == Vector3(3, 0, 0));
  TheFrameLoop().Step(1);
  CHECK(agent->transform().position() == Vector3(2, 0, 0));
  CHECK(agent->transform().forward() == Vector3(1, 0, 0));

  // A stopped agent keeps its way: 3 - 2 = 1 is still left afterwards.
  agent->SetStopped(true);
  TheFrameLoop().Step(1);
  agent->SetStopped(false);
  CHECK(agent->remainingDistance() == doctest::Approx(1));
  // At speed 2 it could get to 4, but it must not pass the end of its way.
  TheFrameLoop().Step(1);
  CHECK(agent->transform().position() == Vector3(3, 0, 0));
  CHECK(arrived());

  // Disabled it leaves its object alone and forgets the way.
  agent->SetDestination({9, 0, 0});
  TheFrameLoop().Step(1);
  // The frame before found the way, so the agent is disabled before it takes a step on it.
  agent->SetEnabled(false);
  TheFrameLoop().Step(1);
  agent->SetEnabled(true);
  TheFrameLoop().Step(1, 3);
  CHECK(agent->transform().position() == Vector3(3, 0, 0));
  CHECK(agent->destination() == Vector3(3, 0, 0));
}

TEST_CASE("what a camera sees") {
  // Looks along z from the origin, 90 degrees wide, from 1 to 100.
  Matrix toClip;
  // With these numbers the depth 1 becomes (101 - 200) / 99 / 1 = -1, and the depth 100 becomes
  // (10100 - 200) / 99 / 100 = 1.
  toClip(2, 2) = 101 / 99.0f;
  toClip(2, 3) = -200 / 99.0f;
  toClip(3, 2) = 1;
  toClip(3, 3) = 0;
  std::array<Plane, 6> planes = FrustumPlanes(toClip);
  CHECK(IsInside(planes, {{0, 0, 10}, {1, 1, 1}}));
  // At the depth 10 the view reaches 10 to each side. A box that is partly within it counts as
  // inside.
  CHECK(IsInside(planes, {{11, 0, 10}, {4, 4, 4}}));
  CHECK(!IsInside(planes, {{14, 0, 10}, {4, 4, 4}}));
  CHECK(!IsInside(planes, {{0, 0, -10}, {1, 1, 1}}));
  CHECK(!IsInside(planes, {{0, 0, 110}, {1, 1, 1}}));

  Plane wall = Plane::Through({0, 0, 5}, {0, 0, -1});
  CHECK(*wall.Meet({{}, {0, 0, 1}}) == 5);
  CHECK(!wall.Meet({{}, {0, 0, -1}}));
  // The point is 2 before the wall at 5, so its image is 2 behind it, at 7.
  CHECK(wall.Reflection().Point({1, 2, 3}) == Vector3(1, 2, 7));
}
