/*
 * Checks where markers land on roads: first the path's arithmetic alone, then the mini-map
 * presenter on a showcase widget, then the pin in the town's global map window. The two played
 * cases set the progress and read the positions back from the scene, so they test where the marker
 * really stands and not the numbers passed in.
 */
#include "engine/scene/SceneObject.h"
#include "gui/rungame/minimap/RunGameMiniMapPresenter.h"
#include "gui/town/map/GlobalMapWindow.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

// Tests the roads on maps. Pictures go to build/tours/maps/.
using namespace rungame_gui;

TEST_CASE("a point on a road is found by its distance from the start, as a share of the length") {
  // The first leg has no length and the others are 1 long each, so the share 0.75 lies 1.5 along a
  // road of 2.
  const MapPath path({{0, 0}, {0, 0}, {1, 0}, {1, 1}}, {0.25f, 0.75f});
  CHECK(path.GetPositionByOffset(0.75f) == Vector2{1, 0.5f});
  CHECK(path.GetPositionByOffset(-1) == Vector2{0, 0});
  // Halfway between the shares 0.25 and 0.75 is 0.5, or 1 along the road: the corner.
  CHECK(path.GetPositionByOffset(1, 0.5f) == Vector2{1, 0});
  CHECK(path.GetPositionByOffset(2, 7) == Vector2{1, 1});
  CHECK_THROWS_AS(path.GetPositionByOffset(1.01f), ArgumentError);
}

TEST_CASE("the mini-map keeps the car's position under its pointer, also between segments") {
  demo::PlayedGame game("", "maps");
  game.Play("show GUI/GUIWidget/RunGameMiniMapWidget");
  auto widget = SceneObject::FindByName("Showcase")->GetInChildren<RunGameMiniMapWidget>();
  // Returns the checkpoint at which the car stands, and how many checkpoints are marked as passed.
  auto state = [&] {
    std::string under = "none";
    int passed = 0;
    for (const auto& point : widget->object().GetAllInChildren<RunGameMapCheckpointWidget>()) {
      passed += point->IsCompeted();
      // A checkpoint counts as under the pointer within 0.5 of its grandparent's position.
      if ((point->transform().position() - point->object().parent()->parent()->transform().position())
              .length() < 0.5f)
        under = Format("{0} {1}", point->object().name().starts_with("boss") ? "boss" : "battle",
                       point->BattleIndex);
    }
    return Format("{0}, {1} passed", under, passed);
  };
  RunGameMiniMapPresenter map(widget);
  map.Show(0, 0, 3, 0);
  CHECK(state() == "boss -1, 2 passed");
  map.SetProgress(0, 3, 1, 1);
  CHECK(state() == "battle 1, 3 passed");
  game.Play("wait 2 \n shot minimap");
  map.SetProgress(0, 3, 3, 1);
  CHECK(state() == "boss 3, 5 passed");
  map.SetProgress(1, 3, 0, 0.2f);
  CHECK(state() == "none, 6 passed");
  map.SetProgress(1, 3, 3, 1);
  CHECK(state() == "boss 7, 9 passed");
}

TEST_CASE("the heroes' pin stays on its road, even with wrong numbers from the server") {
  demo::PlayedGame game("as veteran", "maps");
  game.Play("tap navigationButton \n tap areas/globalMap \n wait 2");
  auto window = SceneObject::FindAll<town_gui::GlobalMapWindow>().at(0);
  auto pin = [&] { return window->object().FindDeep("pinView")->Find("root")->transform().position().y; };
  auto pinAt = [&](int finished, int total, const char* outpost = "outpost_1") {
    window->RefreshMapPath(outpost, finished, total);
    return pin();
  };
  // A total of 0 must put the pin at the start, and a count beyond the total must put it at the
  // end.
  CHECK(pinAt(0, 0) == pinAt(0, 10));
  CHECK(pinAt(12, 10) == pinAt(10, 10));
  CHECK(pinAt(0, 10) < pinAt(6, 10));
  game.Play("wait 0.2 \n shot pin");

  const float atFirst = pinAt(0, 1, "outpost_2");
  // The server moves the heroes on to outpost_2 with nothing done there, so the pin must reach the
  // start of that road without a call to RefreshMapPath.
  game.Play(R"(say xclient.runner.meta.update_progress {"progress": {
    "outpost_1": {"req": {"goal": 3}, "current": 3, "complete": 1}, "outpost_2": {"req": {"goal": 3}, "current": 0}}}
    wait 0.2
    shot reached)");
  CHECK(pin() == atFirst);
}
