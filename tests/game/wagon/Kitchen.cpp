/*
 * Tests the wagon's grid, its camera settings and the end of a product's view, each on scene
 * objects that the test builds itself. The grid is tested twice: created directly from a view, and
 * through WagonSystems, where the level's shelves influence the size of a cell. The last test sets
 * the clock by hand, so time passes there in the steps of the frame loop.
 */
#include <doctest/doctest.h>

#include "core/commands/payloads/games/WagonPayloads.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "game/data/games/WagonGameTemplate.h"
#include "game/wagon/furniture/WagonProductView.h"
#include "game/wagon/simulation/WagonDebugConfig.h"
#include "game/wagon/simulation/WagonSceneSettings.h"
#include "game/wagon/simulation/WagonSystems.h"
#include "libs/base/Clock.h"

using namespace wagon;

TEST_CASE("a position belongs to the nearest cell of the wagon's grid") {
  Ref<WagonGridView> view = SceneObject::Create("grid")->Add<WagonGridView>();
  view->transform().SetPosition({10, 1, 20});
  view->gridSize = {5, 3};
  view->cellSize = 2;
  WagonGridSystem grid;
  grid.Create(view);

  CHECK(grid.GetGridPosition({3, 1}) == Vector3(16, 1, 22));
  // The offsets from the view are 3 / 2 = 1.5 and 1 / 2 = 0.5 cells, and become 2 and 0.
  CHECK(grid.GetCellByPosition({13, 0, 21}) == Vector2Int{2, 0});
  // Outside the grid each axis is clamped by itself: x would be cell -30 and z cell 15, but
  // columns end at 0 and rows at 2.
  CHECK(grid.GetCellByPosition({-50, 0, 50}) == Vector2Int{0, 2});
  CHECK(WagonGridSystem::DirectionOf({0, 0, 3}) == Vector3(-1, 0, 0));
  CHECK(WagonGridSystem::DirectionOf({}) == Vector3::Forward());
}

TEST_CASE("a level that is larger than the wagon's floor has smaller cells") {
  WagonGameState state;
  state.wagonRoot = SceneObject::Create("wagon");
  Ref<WagonGridView> view = state.wagonRoot->Add<WagonGridView>();
  view->gridSize = {5, 3};
  const WagonDebugConfig debug;
  const WagonGameTemplate library;
  WagonSessionConfig session;
  session.level_data.shelves = {{.position = {8, 1}}};
  WagonSystems systems(state, debug, library, session);
  systems.RegisterSystem(systems.grid);
  // Column 8 lies beyond the view's five columns, so the cells shrink to 0.5: 8 * 0.5 = 4 and 1 *
  // 0.5 = 0.5.
  CHECK(systems.grid.GetGridPosition({8, 1}) == Vector3(4, 0, 0.5f));
}

TEST_CASE("the wagon's camera is placed by the settings for the nearest screen ratios") {
  Ref<WagonSceneSettings> settings = SceneObject::Create("wagon")->Add<WagonSceneSettings>();
  CHECK(!settings->TryGetNearestCameraDistance(1));
  settings->cameraDistanceSettings = {{2, 1, 10}, {3, 2, 12}};
  // 1.6 takes the distance of the nearest ratio, 3 / 2, unchanged, and 2.5 lies past the largest
  // ratio and stays at 10. 1.8 gets a value between both distances.
  for (auto [ratio, distance] : {std::pair{1.8f, 10.4f}, {1.6f, 12.0f}, {2.5f, 10.0f}})
    CHECK(*settings->TryGetNearestCameraDistance(ratio) == doctest::Approx(distance));
}

TEST_CASE("a product with clips disappears when the last one has been played") {
  TheClock().SetByHand();
  Ref<SceneObject> dish = SceneObject::Create("dish");
  dish->Add<WagonProductAnimationPlayer>();
  Ref<WagonProductView> view = dish->Add<WagonProductView>();
  view->PlaySpawnAnimation();
  view->Despawn();
  // Despawn leaves the dish alive at first: it must exist after 0.8 seconds and be gone after 1.3.
  for (int frame = 0; frame < 8; ++frame) TheFrameLoop().Step(0.1);
  CHECK(dish);  // its animation clips are still playing
  for (int frame = 0; frame < 5; ++frame) TheFrameLoop().Step(0.1);
  CHECK(!dish);
}
