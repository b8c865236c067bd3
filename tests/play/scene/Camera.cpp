// Tests the shop's camera in the whole game, within bounds that the tests set.
#include "engine/render/Camera.h"

#include "core/application/IApplicationStatusService.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/settings/ILocalUserSettings.h"
#include "engine/input/TouchRobot.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/scene/Physics.h"
#include "engine/scene/Templates.h"
#include "engine/ui/controls/Controls.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/camera/CameraModeSettings.h"
#include "game/shop/handling/MapItemsInteractiveService.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "gui/widgets/bubbles/UIBubble.h"
#include "tests/support/PlayedGame.h"

using namespace scene;

namespace {

// Starts the whole game and puts the shop's camera into a known place. The start distance of 50
// lies half way between the zoom limits of 20 and 80, and the bounds let the centre move 10 to
// each side.
struct Rig : demo::PlayedGame, Tracked {
  Rig() {
    cameras.ChangeScreenMode(ShopScreenMode::Shop);
    cameras.SetZoomSettings({-20, -80}, 0.5f, 0.1f);
    Bound(10);
    cameras.SetStartCamera({}, {40, 0}, -50);
  }
  // Sets the same reach in both directions. A reach of 0 pins the centre to one point.
  void Bound(float reach, bool dynamic = false) {
    cameras.SetBoundSettings({-reach, reach}, {-reach, reach}, dynamic, 2, 3, 0);
  }

  Vector3 center() const { return cameras.centerCameraTransformWorld(); }
  Transform& eye() const { return cameras.MainCamera()->transform(); }
  float distance() const { return Distance(center(), eye().position()); }
  // Finds the point of the floor under a pixel. The ray must meet the floor, so this works only
  // while the camera looks down at that pixel.
  Vector3 FloorAt(Vector2 pixel) const {
    Ray ray = cameras.MainCamera()->ScreenToRay(pixel);
    return ray.At(*Plane().Meet(ray));
  }
  // Turns two fingers on the screen anticlockwise.
  void Twist(float degreesPerFrame) {
    auto finger = [&](int frame) {
      return Vector2(Quaternion::FromEuler(0, 0, degreesPerFrame * float(frame)) * Vector3(120, 0));
    };
    TheInput().TouchDown(0, Middle + finger(0));
    TheInput().TouchDown(1, Middle - finger(0));
    for (int frame = 1; frame <= 12; ++frame) {
      hand.Frames();
      TheInput().TouchMove(0, Middle + finger(frame));
      TheInput().TouchMove(1, Middle - finger(frame));
    }
    // The fingers rest before they are lifted, so that the turn can settle while they still touch
    // the screen.
    hand.Frames(12);
    TheInput().TouchUp(0);
    TheInput().TouchUp(1);
    hand.Frames(3);
  }

  static constexpr Vector2 Middle{270, 600}, Left{170, 600}, Right{370, 600};
  // Members are made after the base class, so the game is already running when the camera's
  // manager is fetched.
  CameraManager& cameras = *CameraManager::instance();
  TouchRobot hand;
};

auto About(float value) { return doctest::Approx(value).epsilon(0.002); }

}  // namespace

TEST_CASE_FIXTURE(Rig, "the floor follows a finger, glides after a fling, and stops at the bounds") {
  // If the floor follows the finger, the point that was under Left must be under Right after the
  // drag.
  Vector3 held = FloorAt(Left);
  hand.Drag(Left, Right);
  Play("wait 1");
  CHECK(Distance(FloorAt(Right), held) < 0.4f);  // a drag begins only after a short distance

  hand.Fling(Right, Middle);
  // The place at the moment of release separates the glide from the drag itself.
  float released = center().x;
  Play("wait 1");
  float rests = center().x;
  Play("wait 1");
  CHECK(rests > released + 0.5f);
  // Equality must be exact: after the glide the camera stands still and doesn't creep.
  CHECK(center().x == rests);

  // Dragging to the left moves the camera to the right. Five drags would carry it past 10, so the
  // bound has to stop it.
  for (int i = 0; i < 5; ++i) hand.Drag(Right, Left);
  CHECK(center().x == 10);
  // Dynamic bounds widen as the camera rises. Here the camera is half way up.
  cameras.SetDynamicBoundSettings(CameraInterval{-3, 3}, CameraInterval{-3, 3});
  hand.Drag(Right, Left);
  CHECK(center().x == About(4));
  cameras.SetAdditionalBoundsSettings(CameraInterval{0, 1}, CameraInterval{});
  hand.Drag(Right, Left);
  // The additional interval reaches 1 further on the right, which moves the limit from 4 to 5.
  CHECK(center().x == About(5));
}

TEST_CASE_FIXTURE(Rig, "a bubble reacts to taps, and passes drags on to the camera") {
  TheTemplates().Put("GUI/GUIWidget/Tapped", R"({"use": "bubble", "UIBubble": {}, "/body/balloon": "tap"})");
  Ref<SceneObject> thing = SceneObject::Create("thing");
  Ref<gui::UIBubble> bubble = Get<gui::IBubbleManager>().AddNewBubble<gui::UIBubble>(
      {.anchorTransform = &thing->transform(), .sceneType = {SceneType::shopScene}}, "Tapped");
  Play("wait 1");
  Ref<SceneObject> balloon = bubble->object().Find("body/balloon");
  int taps = 0;
  Subscription tapped = balloon->Get<Button>()->onClick.Add([&] { ++taps; });
  hand.Tap(balloon);
  CHECK(taps == 1);
  CHECK(center() == Vector3());
  // The drag begins on the button itself. The camera must follow it, and the release must not
  // count as another tap.
  hand.Drag(balloon, Right);
  CHECK(center().x < -1);
  CHECK(taps == 1);
}

TEST_CASE_FIXTURE(Rig, "two fingers zoom and turn the camera, unless a window or place prevents it") {
  // Fingers that move apart bring the camera nearer, from 50 to less than 45.
  hand.Pinch(Middle, 100, 200);
  CHECK(distance() < 45);
  // The fingers end ten times as far apart, more than the zoom allows, so the camera stops at its
  // nearest distance.
  hand.Pinch(Middle, 50, 500);
  CHECK(cameras.distancePercent() == 0);
  // Twelve moves of 2 degrees make 24, which isn't enough to turn the camera. With 4 degrees the
  // fingers turn by 48, and the camera by about 44.
  Twist(2);
  CHECK(eye().euler().y == About(0));
  Twist(4);
  CHECK(eye().euler().y == doctest::Approx(44).epsilon(0.1));

  Vector3 before = eye().position();
  auto tryAll = [&] {
    hand.Drag(Left, Right);
    hand.Pinch(Middle, 300, 100);
    CHECK(eye().position() == before);
  };
  // A touch of furniture would unlock the camera.
  SceneObject::FindAll<shop::MapItemsInteractiveService>().at(0)->SetActive(false);
  cameras.ChangeCameraState(CameraStateFlag::Locked, true);
  tryAll();
  cameras.ChangeCameraState(CameraStateFlag::Locked, false);
  // Bounds without any width must stop the pinch as well as the drag, although the camera isn't
  // locked now.
  Bound(0);
  tryAll();
}

TEST_CASE_FIXTURE(Rig, "the camera returns to where the player left it") {
  cameras.SetStartCamera({3, 0, 2}, {40, 70}, -35);
  // Each subcase moves the camera away in its own manner, and the last line compares the result
  // with this place.
  Vector3 home = eye().position();

  SUBCASE("from the view for expansions, also without an animation") {
    // A duration of 0 makes the change happen at once, and the player's place must be remembered
    // just the same.
    for (float duration : {0.5f, 0.0f}) {
      CameraManager::settings().Find(ShopScreenMode::Expand)->duration = duration;
      cameras.ChangeScreenMode(ShopScreenMode::Expand);
      Play("wait 1");
      CHECK(distance() > 60);
      cameras.ChangeScreenMode(ShopScreenMode::Shop);
      Play("wait 1");
    }
  }
  SUBCASE("from one customer after another") {
    SUBCASE("flying") {}
    SUBCASE("at once") { CameraManager::settings().Find(ShopScreenMode::Shop)->duration = 0; }
    int ends = 0;
    Subscription counting = cameras.onCameraFromBubbleEnd.Add([&] { ++ends; });
    Ref<SceneObject> bubble = SceneObject::Create("bubble");
    // The camera goes to the second bubble without returning from the first. The place to return
    // to must still be the player's own and not that of the first bubble.
    for (float x : {5.0f, -5.0f}) {
      bubble->transform().SetPosition({x, 2, 0});
      cameras.AnimateFlowToBubble(bubble);
      cameras.ChangeScreenMode(ShopScreenMode::Expand);
      Play("wait 1");
      // While the camera shows a bubble, neither the change of mode above nor a drag may move it
      // away.
      hand.Drag(Left, Right);
      CHECK(center() == Vector3(x, -0.25f, 0));
    }
    cameras.AnimateFlowFromBubble();
    Play("wait 1");
    // This leads to the place where the camera should already be, since the point's two numbers
    // are x and z. It must not report the end of a bubble's view a second time.
    cameras.MoveToPoint({3, 2}, 0.1f);
    Play("wait 1");
    CHECK(ends == 1);
    CHECK(cameras.state().ToString() == "None");
  }
  SUBCASE("from one building after another") {
    Ref<SceneObject> building = SceneObject::Create("building");
    cameras.PlayAnimation(building, {.name = "flight"});
    // The second animation starts during the first, so it must not store the camera's present
    // place as the one to return to.
    cameras.PlayAnimation(building, {.name = "flight"});
    CHECK(eye().position() == Vector3());
    cameras.StopAnimation();
    building->DestroyNow();
  }
  SUBCASE("after a restart, if it was in the shop") {
    cameras.SetSaveGroup(CameraSaveGroup::Shop);
    // Leaving the group comes before the reset and the saving. What is loaded later must therefore
    // be the place the camera had in the shop, not the default one.
    cameras.ChangeCameraSaveGroup(CameraSaveGroup::None);
    cameras.ResetCameraToDefaults();
    Get<IApplicationStatusService>().OnApplicationSaveTempDataEvent.Raise();
    Get<ILocalUserSettings>().cameraSettings.Reset();
    CHECK(cameras.TryLoadUserSavedPosition());
  }
  CHECK(Distance(eye().position(), home) < 0.01f);
}

TEST_CASE_FIXTURE(Rig, "if the camera sees nothing for two seconds, the player can bring it back") {
  Ref<SceneObject> reset = SceneObject::FindByName("cameraResetButton");
  cameras.SetSaveGroup(CameraSaveGroup::Shop);
  auto lose = [&](std::string time) {
    cameras.TeleportToPoint({5000, 0});
    Play("wait " + time);
  };
  // The camera sees nothing for 1.5 seconds twice, with half a second at home in between. The time
  // must start again from zero, or the button would appear after the second absence.
  lose("1.5");
  cameras.TeleportToPoint({});
  Play("wait 0.5");
  lose("1.5");
  CHECK(!reset->isActive());
  // The camera is still away, so this adds to the 1.5 seconds before it and passes the limit of
  // two.
  lose("1.5");
  CHECK(reset->isActive());
  // Outside the shop the button must disappear, even though the camera still sees nothing.
  cameras.SetSaveGroup(CameraSaveGroup::None);
  Play("wait 0.1");
  CHECK(!reset->isActive());

  cameras.SetSaveGroup(CameraSaveGroup::Shop);
  lose("3");
  Play("allow \"Camera reset called\"");
  Play("tap cameraResetButton");
  // The button leads to the place in the shop mode's settings, not to where the player was last.
  CHECK(center() == CameraManager::settings().Find(ShopScreenMode::Shop)->position);
}
