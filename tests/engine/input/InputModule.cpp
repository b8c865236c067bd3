/*
 * Checks the way from a finger or the mouse to the handlers of an object. A `Stage` provides the
 * screen, the event system and a canvas, and input comes from its TouchRobot or directly from
 * TheInput(). Direct input needs Frames() afterwards, because events are sent while frames run.
 * The handler components write each call into a diary, and ReadDiary() returns and empties it, so
 * a check covers what happened since the last read. RaycastAll() shows separately what lies under
 * a point.
 */
#include "engine/input/InputModule.h"

#include <doctest/doctest.h>

#include <string>

#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Raycasters.h"
#include "engine/input/TouchRobot.h"
#include "engine/render/Camera.h"
#include "engine/scene/Physics.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "libs/base/Errors.h"
#include "libs/base/ResettableSingleton.h"
#include "tests/engine/input/Area.h"
#include "tests/engine/scene/Diary.h"

using namespace diary;
using namespace engine;

namespace {

// Has no drag handlers, so a drag that starts on it goes to a parent that has them.
class Presser : public Component,
                public IPointerDownHandler,
                public IPointerUpHandler,
                public IPointerClickHandler {
 public:
  void OnPointerDown(PointerEvent& event) override { Write(*this, "down"); }
  void OnPointerUp(PointerEvent& event) override { Write(*this, "up"); }
  void OnPointerClick(PointerEvent& event) override {
    Write(*this, "click" + std::to_string(event.clickCount));
  }
};

class Dragged : public Component,
                public IBeginDragHandler,
                public IDragHandler,
                public IEndDragHandler,
                public IDropHandler {
 public:
  void OnBeginDrag(PointerEvent& event) override { Write(*this, "begin"); }
  void OnDrag(PointerEvent& event) override {
    Write(*this, "drag");
    // Gives up the drag from inside its own event. After that neither further drags nor a drop or
    // an end may arrive.
    if (letsGo) event.dragTarget = nullptr;
  }
  void OnEndDrag(PointerEvent& event) override { Write(*this, "end"); }
  void OnDrop(PointerEvent& event) override { Write(*this, "drop"); }
  bool letsGo = false;
};

class Hoverer : public Component, public IPointerEnterHandler, public IPointerExitHandler {
 public:
  void OnPointerEnter(PointerEvent& event) override { Write(*this, "enter"); }
  void OnPointerExit(PointerEvent& event) override { Write(*this, "exit"); }
};

// A canvas of 1000 by 1000 pixels, and the components that turn touches into events.
struct Stage {
  Stage() {
    TheScreen().SetSize(1000, 1000);
    Ref<SceneObject> system = SceneObject::Create("events");
    events = system->Add<EventSystem>();
    system->Add<InputModule>();
    canvas = SceneObject::Create("canvas");
    canvas->Add<Canvas>();
  }
  Ref<EventSystem> events;
  Ref<SceneObject> canvas;
  TouchRobot hand;
};

}  // namespace

TEST_CASE("a tap reaches the nearest parent with a handler") {
  Stage stage;
  Ref<SceneObject> button = Area("button", stage.canvas, {100, 100, 200, 100});
  // Relative to the button, so it covers 100 to 150 on the screen in both directions. It has no
  // handler, which is why the button hears the tap.
  Ref<SceneObject> icon = Area("icon", button, {0, 0, 50, 50});
  button->Add<Presser>();
  stage.hand.Tap(icon);
  CHECK(ReadDiary() == "button.down button.up button.click1");
  stage.hand.Tap({110, 110});  // so soon that it is a double click
  CHECK(ReadDiary() == "button.down button.up button.click2");
  // A long enough pause makes the next tap count as a first click again.
  stage.hand.Frames(30);
  stage.hand.Click(icon);
  CHECK(ReadDiary() == "button.down button.up button.click1");
  stage.hand.Tap({500, 500});
  CHECK(ReadDiary() == "");

  // Of two fingers, only the first can click.
  for (auto [resting, place, heard] :
       {std::tuple(0, Vector2{500, 500}, "button.down button.up"),
        {0, {120, 120}, "button.down button.down button.up button.click1 button.up"},
        {1, {120, 120}, "button.down button.down button.up button.up button.click1"}}) {
    // `resting` is the id of the finger that comes first, and the other one is lifted before it.
    // Both lifts fall into one frame and are handled in the order of the ids. With 1 resting,
    // finger 0 therefore gets its "up" first, without a click, and then finger 1 gets "up" and
    // "click1". The right to click depends on who touched first, not on the id.
    stage.hand.Frames(30);
    TheInput().TouchDown(resting, place);
    TheInput().TouchDown(1 - resting, {110, 110});
    stage.hand.Frames();
    TheInput().TouchUp(1 - resting);
    TheInput().TouchUp(resting);
    stage.hand.Frames(2);
    CHECK(ReadDiary() == heard);
  }

  // The mouse can click while a finger touches the screen.
  stage.hand.Frames(30);
  TheInput().MouseMove({110, 110});
  TheInput().MouseDown();
  stage.hand.Frames(2);
  TheInput().TouchDown(0, {500, 500});
  // The mouse was pressed before the finger came, and it keeps its click although another pointer
  // is now down.
  TheInput().MouseUp();
  stage.hand.Frames(2);
  TheInput().TouchUp(0);
  stage.hand.Frames(2);
  CHECK(ReadDiary() == "button.down button.up button.click1");

  // It is no click if the finger is lifted outside the button.
  stage.hand.Drag({110, 110}, {500, 500});
  // The button that was pressed still gets its "up", wherever the finger is lifted.
  CHECK(ReadDiary() == "button.down button.up");
  // A touch that the operating system cancels is no click.
  stage.hand.Frames(30);
  TheInput().TouchDown(0, {110, 110});
  stage.hand.Frames();
  // The second argument marks the touch as cancelled. The "up" still arrives, so a button isn't
  // left pressed.
  TheInput().TouchUp(0, true);
  stage.hand.Frames(2);
  CHECK(ReadDiary() == "button.down button.up");
}

TEST_CASE("a touch hits the topmost object that doesn't let touches through") {
  Stage stage;
  Ref<SceneObject> below = Area("below", stage.canvas, {0, 0, 100, 100});
  Ref<SceneObject> above = Area("above", stage.canvas, {0, 0, 100, 100});
  // Hits are sorted with the topmost first, so the front one would get the touch.
  auto top = [&] {
    std::vector<RaycastHit> hits = stage.events->RaycastAll({50, 50});
    return hits.empty() ? "" : hits.front().object->name();
  };
  CHECK(top() == "above");
  CHECK(stage.events->RaycastAll({50, 50}).size() == 2);
  Ref<Canvas> own = below->Add<Canvas>();
  own->SetOverrideSorting(true);
  own->SetSortingOrder(1);
  CHECK(top() == "below");
  // Each change is undone before the next one, so that a single cause decides each result.
  own->SetOverrideSorting(false);
  above->Get<Image>()->SetRaycastTarget(false);
  CHECK(top() == "below");
  above->Get<Image>()->SetRaycastTarget(true);
  Ref<CanvasGroup> group = above->Add<CanvasGroup>();
  group->SetBlocksRaycasts(false);
  CHECK(top() == "below");
  group->SetBlocksRaycasts(true);
  group->SetAlpha(0);  // invisible, but it can be touched
  CHECK(top() == "above");
  // The stage adds only a Canvas, which brings this raycaster with it.
  stage.canvas->Get<GraphicRaycaster>()->SetEnabled(false);
  CHECK(top() == "");
  stage.canvas->Get<GraphicRaycaster>()->SetEnabled(true);
  // The robot refuses to tap a covered object instead of touching whatever lies above it, so a
  // test can't press the wrong thing unnoticed.
  CHECK_THROWS_WITH_AS(stage.hand.Tap(below), doctest::Contains("covered by \"canvas/above\""),
                       InvalidOperationError);
  above->transform().SetLocalScale({});  // shrunk to nothing
  CHECK(top() == "below");
  above->transform().SetLocalScale(Vector3::One());
  Area("window", stage.canvas, {0, 0, 40, 40})->Add<Mask>();
  above->SetParent(stage.canvas->Find("window"));
  CHECK(top() == "below");  // because the touch is outside the mask around `above`

  // Of two canvases with the same order, the later one is on top, even if it contains fewer objects.
  Area("icon", below, {0, 0, 100, 100});
  for (const Ref<SceneObject>& object : {below, above}) {
    // `below` already has a canvas and `above` gets one now. With its own sorting, `above` is
    // found again at (50, 50), although its parent's mask ends at 40.
    object->GetOrAdd<Canvas>()->SetOverrideSorting(true);
    object->Get<Canvas>()->SetSortingOrder(1);
  }
  CHECK(top() == "above");
}

TEST_CASE("a drag begins beyond a threshold, and prevents the click") {
  Stage stage;
  Ref<SceneObject> list = Area("list", stage.canvas, {0, 0, 400, 400});
  Ref<SceneObject> row = Area("row", list, {0, 0, 400, 100});
  Ref<Dragged> dragged = list->Add<Dragged>();
  row->Add<Presser>();
  // The finger moves about 7 pixels, which is below the threshold, so this is still a click. The
  // 30 pixels of the next drag are beyond it.
  stage.hand.Drag({50, 50}, {55, 55}, 1 / 60.0f);
  CHECK(ReadDiary() == "row.down row.up row.click1");
  stage.hand.Drag({50, 50}, {50, 80}, 1 / 60.0f);
  // The row gets its "up" as soon as the drag begins, before the finger is lifted, and so it can't
  // be clicked. The drop comes before the end.
  CHECK(ReadDiary() == "row.down list.begin row.up list.drag list.drop list.end");
  stage.events->SetDragThreshold(50);
  stage.hand.Drag({50, 50}, {50, 80}, 1 / 60.0f);
  CHECK(ReadDiary() == "row.down row.up row.click1");
  stage.events->SetDragThreshold(10);
  dragged->letsGo = true;
  // 100 pixels in half a second take many frames, yet only one "drag" is heard, because the list
  // lets go in the first.
  stage.hand.Drag({50, 50}, {50, 150}, 0.5f);
  CHECK(ReadDiary() == "row.down list.begin row.up list.drag");
}

TEST_CASE("all parents of an object are told that a finger enters and leaves it") {
  Stage stage;
  Ref<SceneObject> panel = Area("panel", stage.canvas, {0, 0, 400, 400});
  Ref<SceneObject> a = Area("a", panel, {0, 0, 100, 100}), b = Area("b", panel, {200, 0, 100, 100});
  for (const Ref<SceneObject>& object : {panel, a, b}) object->Add<Hoverer>();
  auto move = [&](Vector2 to) {
    TheInput().MouseMove(to);
    stage.hand.Frames();
    return ReadDiary();
  };
  CHECK(move({50, 50}) == "a.enter panel.enter");
  CHECK(stage.events->IsPointerOver());
  // The panel contains both objects, so the pointer hasn't left it and it hears nothing.
  CHECK(move({250, 50}) == "a.exit b.enter");
  b->Destroy();
  stage.hand.Frames();
  // Discards what the removal of `b` may have written. The next check then shows that only the
  // panel is left to be told.
  ReadDiary();
  CHECK(move({900, 900}) == "panel.exit");
  CHECK(!stage.events->IsPointerOver());
}

TEST_CASE("objects in the world are touched by their colliders if no canvas is above them") {
  Stage stage;
  Ref<SceneObject> eye = SceneObject::Create("eye");
  eye->Add<Camera>();
  eye->Add<PhysicsRaycaster3D>();
  // The camera looks along z, so the house at 0 is 10 away and hides the tree at 5, which is 15
  // away. Both are in the middle of the screen, at (500, 500).
  eye->transform().SetLocalPosition({0, 0, -10});
  Ref<SceneObject> house = SceneObject::Create("house"), tree = SceneObject::Create("tree");
  house->Add<BoxCollider>();
  tree->Add<BoxCollider>();
  tree->transform().SetLocalPosition({0, 0, 5});
  house->Add<Presser>();

  stage.hand.Tap(house);
  CHECK(ReadDiary() == "house.down house.up house.click1");
  std::vector<RaycastHit> hits = stage.events->RaycastAll({500, 500});
  REQUIRE(hits.size() == 2);  // the nearest object comes first
  CHECK(hits[0].object == house);
  CHECK(hits[0].raycaster.As<PhysicsRaycaster3D>());
  house->SetLayer(SceneObject::LayerNamed("IgnoreRaycast"));
  CHECK(stage.events->RaycastAll({500, 500}).front().object == tree);
  // Makes the house touchable again, so that only the window can be the reason for the failure
  // below.
  house->SetLayer(0);
  Area("window", stage.canvas, {400, 400, 200, 200});
  CHECK_THROWS_AS(stage.hand.Tap(house), InvalidOperationError);
  // The window has no handler, but it stops the touch: nothing is passed on to the house behind
  // it.
  stage.hand.Tap({500, 500});
  CHECK(ReadDiary() == "");
}

TEST_CASE("each of two fingers of a pinch has its own event") {
  Stage stage;
  struct Both : Component, IPointerDownHandler, IDragHandler {
    void OnPointerDown(PointerEvent& event) override { fingers += std::to_string(event.pointerId); }
    // The id serves as an index, so this works only for the pointers 0 and 1.
    void OnDrag(PointerEvent& event) override { moved[event.pointerId] += event.delta.x; }
    std::string fingers;
    float moved[2] = {0, 0};
  };
  Ref<Both> both = Area("area", stage.canvas, {0, 0, 1000, 1000})->Add<Both>();
  // The distance grows from 200 to 400, so each finger moves 100 outwards: one from 400 to 300,
  // the other from 600 to 700. The checks allow a difference of about 20.
  stage.hand.Pinch({500, 500}, 200, 400);
  CHECK(both->fingers == "01");
  CHECK(both->moved[0] == doctest::Approx(-100).epsilon(0.2));
  CHECK(both->moved[1] == doctest::Approx(100).epsilon(0.2));
}

TEST_CASE("the second of two quick taps doesn't affect what the first has opened") {
  Stage stage;
  for (const char* name : {"below", "above"}) Area(name, stage.canvas, {0, 0, 100, 100})->Add<Presser>();
  Ref<SceneObject> above = SceneObject::FindByName("above");
  stage.hand.Tap({50, 50});
  above->SetActive(false);
  stage.hand.Frames(20);
  CHECK(ReadDiary() == "above.down above.up above.click1");
  stage.hand.Tap({50, 50});
  // This tap reaches an object that the first one has uncovered, so it gets no click. It still
  // counts: the third tap is "click2".
  CHECK(ReadDiary() == "below.down below.up");
  stage.hand.Tap({50, 50});  // a third quick tap isn't ignored
  CHECK(ReadDiary() == "below.down below.up below.click2");

  stage.hand.Frames(60);
  stage.hand.Tap({50, 50});
  // Has the same effect as the vanished object above, though the same object stays: the next quick
  // tap gets "down" and "up", but no click.
  InputModule::RenewTapped();
  stage.hand.Frames(20);
  stage.hand.Tap({90, 90});  // ignored, because RenewTapped() applies to the whole area
  CHECK(ReadDiary() == "below.down below.up below.click1 below.down below.up");
  stage.hand.Tap({50, 50});
  InputModule::AskTapped();  // as if this tap had opened a question: the next quick tap is ignored
  // Drops the record of the tap before, so that the check covers only the ignored one.
  ReadDiary();
  stage.hand.Tap({50, 50});
  CHECK(ReadDiary() == "below.down below.up");

  stage.hand.Frames(90);
  std::string steady;
  // RenewTapped() follows each tap, even an ignored one. If it always made the next quick tap
  // void, or each accepted tap did, steady tapping would give "yes no no no" or "yes no yes no".
  // After one ignored tap, the others in the series must get through.
  for (int tap = 0; tap < 4; ++tap) {
    stage.hand.Hold({50, 50}, 0.1f);
    InputModule::RenewTapped();
    steady += ReadDiary().find("click") != std::string::npos ? "yes " : "no ";
    stage.hand.Frames(31);
  }
  CHECK(steady == "yes no yes yes ");  // only one of the taps is ignored
}
