/*
 * Checks how an agent follows a route over time and how FindRoute() bends around square obstacles.
 * A destination first waits as pending, the next step turns it into a path, and later steps move
 * the agent.
 */
#include "engine/scene/Navigation.h"

#include <doctest/doctest.h>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

TEST_CASE("a figure walks to its destination") {
  Ref<NavigationAgent> agent = SceneObject::Create("figure")->Add<NavigationAgent>();
  agent->speed = 2;
  auto arrived = [&] {
    return !agent->isPathPending() && !agent->hasPath() && agent->remainingDistance() < 0.1f;
  };
  CHECK(arrived());

  agent->SetDestination({3, 7, 0});
  CHECK(agent->isPathPending());
  CHECK(!arrived());
  TheFrameLoop().Step(1);  // calculates the route
  CHECK(agent->hasPath());
  // The height 7 of the destination is dropped, so the route ends on the ground.
  CHECK(agent->corners().back() == Vector3(3, 0, 0));
  TheFrameLoop().Step(1);
  CHECK(agent->transform().position() == Vector3(2, 0, 0));
  CHECK(agent->transform().forward() == Vector3(1, 0, 0));

  agent->SetStopped(true);
  TheFrameLoop().Step(1);
  agent->SetStopped(false);
  CHECK(agent->remainingDistance() == doctest::Approx(1));
  // At speed 2 the agent could go 2 units, but it stops at the destination, 1 unit away.
  TheFrameLoop().Step(1);
  CHECK(agent->transform().position() == Vector3(3, 0, 0));
  CHECK(arrived());

  // A disabled agent stops, and has no destination when it is enabled again.
  agent->SetDestination({9, 0, 0});
  TheFrameLoop().Step(1);
  agent->SetEnabled(false);
  TheFrameLoop().Step(1);
  agent->SetEnabled(true);
  TheFrameLoop().Step(1, 3);
  CHECK(agent->transform().position() == Vector3(3, 0, 0));
  CHECK(agent->destination() == Vector3(3, 0, 0));
}

TEST_CASE("a route leads around obstacles on the shorter side, unless the start is walled in") {
  auto block = [](float x, float z) {
    Ref<NavigationObstacle> obstacle = SceneObject::Create("crate")->Add<NavigationObstacle>();
    obstacle->size = 2.2f;
    obstacle->transform().SetPosition({x, 0, z});
  };
  block(0, 0);
  block(2, 0);
  // The crates reach from x = -1.1 to 3.1, so the left side is shorter, and the route passes their
  // edge at -1.11.
  CHECK(FindRoute({0, 0, -2}, {0, 0, 2}) ==
        std::vector<Vector3>{{0, 0, -2}, {-1.11f, 0, -1.11f}, {-1.11f, 0, 1.11f}, {0, 0, 2}});
  CHECK(FindRoute({0, 0, -2}, {0, 0, 0}).size() == 2);

  block(-2, 2);
  block(2, 2);
  block(0, 4);
  // Crates 2.2 wide, set 2 apart diagonally, overlap and close a ring around {0, 0, 2}. The route
  // is then just its two ends.
  CHECK(FindRoute({0, 0, -2}, {0, 0, 2}).size() == 2);
}
