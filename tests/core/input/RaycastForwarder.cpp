// Touches, from the finger to the objects in the world.
#include "core/input/RaycastForwarder.h"

#include <doctest/doctest.h>

#include "core/commands/RKCommandDispatcher.h"
#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/input/IInputSystemCustomUserActionsCache.h"
#include "core/input/InputServices.h"
#include "core/input/InputSystemLastActionsCache.h"
#include "core/input/LockObjectTrigger.h"
#include "core/input/RKInputSystem.h"
#include "core/input/RayCastRouter.h"
#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/TouchRobot.h"
#include "engine/render/Camera.h"
#include "engine/render/FrameRenderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Physics.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/Controls.h"
#include "libs/base/Text.h"
#include "tests/engine/input/Area.h"

using namespace core;

namespace {

// Holds the input locks in these tests. It is a component, so that a test can destroy its object
// while the lock is still held.
struct Button : Component, ILockableObject {};

// A shelf in the middle of the screen, about 400 pixels wide.
struct Fixture : Tracked {
  // The services go into the container before the first component is created. The camera is 10
  // units in front of the shelf, whose position is left at its default, so the shelf covers about
  // 300 to 700 pixels in both directions: presses at 450 or 600 are on it, and one at 900 misses
  // it.
  Fixture() {
    IIoC& ioc = TheGame::ioc();
    ioc.Register<commands::SubscriberList>([] {
      auto list = std::make_shared<commands::SubscriberList>();
      list->OnDemand<InputSystemLastActionsCache>();
      return list;
    });
    ioc.Register<commands::IRKCommandDispatcher, commands::RKCommandDispatcher>();
    InputSystemLastActionsCacheServiceInitializer().RegisterServices(ioc);
    FPSTargetingSystemServiceInitializer().RegisterServices(ioc);

    TheScreen().SetSize(1000, 1000);
    Ref<SceneObject> events = SceneObject::Create("events");
    events->Add<EventSystem>();
    events->Add<RKInputSystem>();
    canvas = SceneObject::Create("canvas");
    canvas->Add<Canvas>();
    Ref<SceneObject> eye = SceneObject::Create("eye");
    eye->Add<Camera>();
    eye->Add<PhysicsRaycaster3D>();
    eye->transform().SetLocalPosition({0, 0, -10});
    shelf = SceneObject::Create("shelf");
    shelf->Add<BoxCollider>()->size = {4, 4, 4};
    shelf->Add<RayCastRouter>();

    forwarder = SceneObject::Create("forwarder")->Add<RaycastForwarder>();
    forwarder->OnClickDown.Add(this, &Fixture::OnClickDown);
    forwarder->OnClickUp.Add(this, &Fixture::OnClickUp);
    forwarder->OnClick.Add(this, &Fixture::OnClick);
    forwarder->OnDrag.Add(this, &Fixture::OnDrag);
    forwarder->OnMultiDrag.Add(this, &Fixture::OnMultiDrag);
    forwarder->OnMultiClickUp.Add(this, &Fixture::OnMultiClickUp);
    forwarder->OnNoTouches.Add(this, &Fixture::OnNoTouches);
  }

  void OnClickDown(Vector2, Ref<SceneObject> router, RouterType type) { Note("down", router, type); }
  void OnClickUp(Vector2, Ref<SceneObject> router, RouterType type) { Note("up", router, type); }
  void OnClick(Ref<SceneObject> router, RouterType type) { Note("click", router, type); }
  void OnDrag(Vector2, Vector2 delta, Ref<SceneObject>) {
    moved += delta.x;
    Note("drag");
  }
  // The second event is empty when only one pointer takes part, as with the mouse. Such a call is
  // noted as a half pinch and leaves spread as it was.
  void OnMultiDrag(Ref<PointerEvent> first, Ref<PointerEvent> second, Ref<SceneObject>) {
    if (second) spread = second->position.x - first->position.x;
    Note(second ? "pinch" : "half pinch");
  }
  void OnMultiClickUp(RouterType) { Note("pinch up"); }
  void OnNoTouches() { Note("none"); }

  void Note(const char* what, const Ref<SceneObject>& router, RouterType type) {
    Note(Format("{0} {1} {2}", what, router->name(), type));
  }
  // Records an event, unless it is the same as the last one.
  void Note(const std::string& what) {
    // So a drag that is reported in ten frames appears once, and so do two fingers that go down on
    // the same object one after the other. The diary shows the order of events, not their number.
    if (diary.empty() || diary.back() != what) diary.push_back(what);
  }
  std::string TakeDiary() {
    std::string text;
    for (const std::string& what : std::exchange(diary, {})) text += (text.empty() ? "" : ", ") + what;
    return text;
  }

  void Lock(bool isAdd, Ref<ILockableObject> holder) {
    TheGame::ioc().Require<commands::IRKCommandDispatcher>().DispatchCommand(
        LockObjectTrigger{.isAdd = isAdd, .lockableObject = holder});
  }

  Ref<SceneObject> canvas, shelf;
  Ref<RaycastForwarder> forwarder;
  TouchRobot hand;
  std::vector<std::string> diary;
  float moved = 0, spread = 0;
};

// The click is expected last, after the report that no finger is left.
constexpr const char* Tapped = "down shelf Object3d, up shelf Object3d, none, click shelf Object3d";

TEST_CASE_FIXTURE(Fixture, "an object in the world can be tapped, held, dragged and pinched") {
  hand.Tap(shelf);
  CHECK(TakeDiary() == Tapped);
  hand.Hold(shelf, 2);
  CHECK(TakeDiary() == Tapped);
  // The drag ends 100 pixels to the right of the screen's middle. The tolerance lets moved fall
  // short by about 20, and no click may follow a drag.
  hand.Drag(shelf, {600, 500});
  CHECK(TakeDiary() == "down shelf Object3d, drag, up shelf Object3d, none");
  CHECK(moved == doctest::Approx(100).epsilon(0.2));
  hand.Pinch(shelf, 100, 200);
  CHECK(TakeDiary() == "down shelf Object3d, pinch, pinch up, none");
  CHECK(spread == doctest::Approx(200));

  // After one of two fingers was lifted, the other one drags nothing.
  TheInput().TouchDown(0, {450, 500});
  hand.Frames();
  TheInput().TouchDown(1, {550, 500});
  hand.Frames();
  TheInput().TouchUp(0);
  hand.Frames();
  // Drops the events up to the first release, so the check below covers the remaining finger
  // alone: its way from 550 to 600 gives no drag, and its release gives neither an up nor a click.
  TakeDiary();
  TheInput().TouchMove(1, {600, 500});
  hand.Frames();
  TheInput().TouchUp(1);
  hand.Frames();
  CHECK(TakeDiary() == "pinch up, none");

  // While the Control key is down, the mouse pinches. The key may be released first.
  TheInput().KeyDown(Key::leftControl);
  TheInput().MouseMove({500, 500});
  TheInput().MouseDown();
  hand.Frames();
  TheInput().MouseMove({550, 500});
  hand.Frames();
  TheInput().KeyUp(Key::leftControl);
  TheInput().MouseUp();
  hand.Frames();
  CHECK(TakeDiary() == "down shelf Object3d, half pinch, pinch up, none");
}

TEST_CASE_FIXTURE(Fixture,
                  "touches on a window don't reach the world, but a finger on it can be part of a pinch") {
  // The window spans 400 to 500 across and 400 to 600 in height. A pinch around 500 with 100
  // pixels between the fingers starts at 450 and 550, so one finger is on the window and the other
  // on the shelf.
  Ref<SceneObject> window = Area("window", canvas, {400, 400, 100, 200});
  hand.Tap({450, 500});
  CHECK(TakeDiary() == "down window ObjectUI, up window ObjectUI, none");
  hand.Click({450, 500});
  CHECK(TakeDiary() == "down window ObjectUI, up window ObjectUI, none");
  hand.Pinch({500, 500}, 100, 150);
  CHECK(TakeDiary() == "down window ObjectUI, down shelf Object3d, pinch, pinch up, none");
  hand.Tap({900, 900});
  CHECK(TakeDiary() == "");

  // If the first of two taps closes a window, the second doesn't reach the shelf behind it.
  window->Add<engine::Button>();
  hand.Tap({450, 500});
  window->SetActive(false);
  TakeDiary();
  hand.Tap({450, 500});
  CHECK(TakeDiary() == "down shelf Object3d, pinch up, none");
}

TEST_CASE_FIXTURE(Fixture, "input is locked until the last lock has ended") {
  Ref<Button> button = SceneObject::Create("button")->Add<Button>(),
              other = SceneObject::Create("other")->Add<Button>();
  Lock(true, button);
  // The same holder locks twice, yet a single release is enough: locks are kept by holder and not
  // counted.
  Lock(true, button);
  hand.Tap(shelf);
  CHECK(TakeDiary() == "");
  Lock(false, button);
  hand.Tap(shelf);
  CHECK(TakeDiary() == Tapped);

  Lock(true, button);
  Lock(true, other);
  // Destroying a holder ends its lock as well, but the input stays locked until the other holder
  // is gone too.
  button->object().DestroyNow();
  hand.Tap(shelf);
  CHECK(TakeDiary() == "");
  other->object().DestroyNow();
  hand.Tap(shelf);
  CHECK(TakeDiary() == Tapped);

  // A lock of the input ends when the player leaves the game and comes back.
  Ref<Button> last = SceneObject::Create("last")->Add<Button>();
  Lock(true, last);
  TheFrameLoop().ChangeFocus(false);
  // The holder still exists here, so it is the change of focus that frees the input.
  TheFrameLoop().ChangeFocus(true);
  hand.Tap(shelf);
  CHECK(TakeDiary() == Tapped);
}

TEST_CASE_FIXTURE(Fixture, "a finger whose release was lost doesn't pinch together with the next one") {
  Ref<Button> button = SceneObject::Create("button")->Add<Button>();
  TheInput().TouchDown(0, {450, 500});
  TheInput().TouchDown(1, {550, 500});
  hand.Frames();
  Lock(true, button);
  // The input is locked at this moment, so the release of finger 1 goes by unnoticed. If the
  // finger still counted as down, the drag at the end would be reported as a pinch.
  TheInput().TouchUp(1);
  hand.Frames();
  Lock(false, button);
  TheInput().TouchUp(0);
  hand.Frames(2);
  TakeDiary();
  hand.Drag(shelf, {600, 500});
  CHECK(TakeDiary() == "down shelf Object3d, drag, up shelf Object3d, none");
}

TEST_CASE_FIXTURE(Fixture, "the frame rate is higher while the player touches the screen") {
  CHECK(TheFrameRenderer().frameRate == -1);
  for (bool mouse : {false, true}) {
    mouse ? hand.Click(shelf) : hand.Tap(shelf);
    CHECK(TheFrameRenderer().frameRate == 60);
    // The higher rate outlasts the touch: it is still there after 2.9 and gone after 3.1 in total.
    // The second round starts from the normal rate again, so the mouse has to raise it by itself.
    TheFrameLoop().Step(2.9);
    CHECK(TheFrameRenderer().frameRate == 60);
    TheFrameLoop().Step(0.2);
    CHECK(TheFrameRenderer().frameRate == -1);
  }
}

TEST_CASE_FIXTURE(Fixture, "a feature can save the player's last press or release, and read it later") {
  auto& cache = TheGame::ioc().Require<IInputSystemCustomUserActionsCache>();
  using enum InputSystemsActionType;
  cache.RequestSaveLastAction(ClickDown, "craft");
  CHECK_FALSE(cache.TryGetSavedAction(ClickDown, "craft"));
  hand.Tap({510, 500});
  cache.RequestSaveLastAction(ClickDown, "craft");

  // A second forwarder destroys itself.
  Ref<SceneObject> second = SceneObject::Create("second");
  second->Add<RaycastForwarder>();
  CHECK_FALSE(second);
  // Once the first forwarder is gone, the next one may stay. It fills the same cache, which
  // belongs to the container and outlives both.
  forwarder->object().DestroyNow();
  SceneObject::Create("next")->Add<RaycastForwarder>();
  hand.Tap({520, 500});
  // The saved press is a snapshot: the tap at 520 doesn't replace the 510 that was saved before
  // it. Presses and releases are kept apart, so ClickUp can hold 520 under the same name.
  CHECK(cache.TryGetSavedAction(ClickDown, "craft")->position.x == 510);
  cache.RequestSaveLastAction(ClickUp, "craft");
  CHECK(cache.TryGetSavedAction(ClickUp, "craft")->position.x == 520);
  CHECK(cache.TryGetSavedAction(ClickUp, "craft")->router == shelf);
  cache.ClearCustomActionSavedData(ClickDown, "craft");
  CHECK_FALSE(cache.TryGetSavedAction(ClickDown, "craft"));
}

}  // namespace
