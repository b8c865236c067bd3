/*
 * Tests how SceneController changes between the game's scenes, which objects and listeners it
 * tells, and how it treats the camera. Objects from scene templates append each event to one
 * shared text, which is compared with the expected sequence. PreloadScenes must have finished
 * before the changes, since it brings in the shop's objects. Loading takes frames, so ToldBy runs
 * an action and a few frames before it returns the text.
 */
#include "core/scenes/SceneController.h"

#include <doctest/doctest.h>

#include "core/CoreComponents.h"
#include "core/scenes/ISceneCamera.h"
#include "core/scenes/ISceneChangeObject.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "libs/base/Text.h"
#include "tests/support/ExpectErrors.h"

using namespace core;

namespace {

// These are global because the engine creates the objects from templates, so the tests can't pass
// them anything.
std::string told;
std::function<void()> whenActive;

// An object in a scene that records its events.
class Thing : public Component, public ISceneChangeObject {
 public:
  SceneType sceneType() const override { return _sceneType; }
  void OnSceneActive(SceneType lastScene) override {
    told += Format("{0}+{1} ", object().name(), lastScene);
    // The hook is emptied before it runs. It may change the scene, which calls OnSceneActive
    // again, and must not start itself a second time.
    if (auto then = std::exchange(whenActive, {})) then();
  }
  void OnSceneDisable() override { told += object().name() + "- "; }
  void OnSceneResync() override { told += object().name() + "~ "; }

 private:
  // Can be set in a template. An object that keeps Default takes part in the scene it was loaded
  // with: "counter" reacts to shopScene, and "bats" in a room to dungeonScene.
  SETTING(SceneType, _sceneType, SceneType::Default);
};

struct Fixture {
  // The shared text and hook outlive a test, so each one starts by resetting them. The templates
  // have to be in place before anything is loaded. "tower" lies in the shop's file but belongs to
  // cityScene, so it shows that the type and not the file decides.
  Fixture() {
    told.clear();
    whenActive = {};
    TheComponentList().Add<Thing>();
    RegisterCoreComponents(TheComponentList());
    TheTemplates().Put("scenes/ShopScene", R"({
      "/counter": {"Thing": {}}, "/door": {"Thing": {}}, "/lamp": {},
      "/tower": {"Thing": {"sceneType": "cityScene"}},
      "/dungeon": {"DungeonSceneController": {"sceneType": "dungeonScene"}}
    })");
    TheTemplates().Put("scenes/CityScene", "{}");
    TheTemplates().Put("scenes/cave", R"({"/bats": {"Thing": {}}})");
    controller.onSceneChanged.Add([](SceneType type) { told += Format("changed:{0} ", type); }).Keep();
    controller.loadedDungeonScene.Add([](Scene& room) { told += "room:" + room.name() + " "; }).Keep();
  }
  // Returns the events during this call and the next frames.
  template <class Call>
  std::string ToldBy(const Call& call) {
    // Clearing first limits the result to this call. The three frames give loading and other
    // delayed work time to end.
    told.clear();
    call();
    TheFrameLoop().Step(1.0 / 60, 3);
    return told;
  }
  std::string ToldByChange(SceneType type) {
    return ToldBy([&] { controller.ChangeScene(type); });
  }
  void Preload() {
    controller.PreloadScenes([] { told += "loaded "; });
  }

  SceneController controller;
};

TEST_CASE_FIXTURE(Fixture, "the shop's scene is loaded once, and its objects are inactive at first") {
  CHECK(ToldBy([&] {
          // A second request during the loading replaces the callback of the first, so "replaced"
          // must not appear. Nothing is reported before the next frame, as the check inside shows.
          controller.PreloadScenes([] { told += "replaced "; });
          Preload();
          CHECK(told == "");
        }) == "counter- door- tower- loaded ");
  CHECK(ToldBy([&] { Preload(); }) == "loaded ");
  CHECK(TheScenes().all().size() == 3);  // including two of the engine
}

TEST_CASE_FIXTURE(
    Fixture, "a change of scene is reported first to the old scene, then to the new one, then to others") {
  TheScenes().Load("CityScene");
  ToldBy([&] { Preload(); });
  // Each row starts from the scene that the row before has left. A change to the current scene
  // counts as a full change, with itself as the last scene. For runScene no change is reported,
  // yet ActiveScene moves on, and the next row names it as the last scene.
  struct {
    SceneType to;
    const char* expected;
    const char* engineScene;
  } const changes[] = {
      {SceneType::shopScene, "counter+Default door+Default changed:shopScene ", "ShopScene"},
      {SceneType::shopScene, "counter- door- counter+shopScene door+shopScene changed:shopScene ",
       "ShopScene"},
      {SceneType::cityScene, "counter- door- tower+shopScene changed:cityScene ", "CityScene"},
      {SceneType::runScene, "tower- ", "CityScene"},  // no object belongs to this scene
      {SceneType::cityScene, "tower+runScene changed:cityScene ", "CityScene"},
  };
  for (const auto& [to, expected, engineScene] : changes) {
    CHECK(ToldByChange(to) == expected);
    CHECK(controller.ActiveScene() == to);
    CHECK(TheScenes().active().name() == engineScene);
  }
  // All three objects are told of the synchronisation, but just the active one, "tower", is then
  // disabled. The controller is back at Default, as before the first change.
  CHECK(ToldBy([&] { controller.ResyncScenes(); }) == "counter~ door~ tower~ tower- ");
  CHECK(controller.ActiveScene() == SceneType::Default);

  // A listener may destroy others, or change the scene again at once.
  whenActive = [] { SceneObject::FindByName("door")->DestroyNow(); };
  // "counter" is told first and destroys "door", which must then be left out although it was about
  // to be told.
  CHECK(ToldByChange(SceneType::shopScene) == "counter+Default changed:shopScene ");
  whenActive = [&] { controller.ChangeScene(SceneType::shopScene); };
  // "tower" changes the scene while it is being told. The inner change runs to its end, and the
  // outer one then no longer reports cityScene.
  CHECK(ToldByChange(SceneType::cityScene) ==
        "counter- tower+shopScene tower- counter+cityScene changed:shopScene ");
  CHECK(controller.ActiveScene() == SceneType::shopScene);
}

TEST_CASE_FIXTURE(Fixture, "a change of scene is completed despite errors, and then raises the first one") {
  ExpectErrors expected("second");
  ToldBy([&] { Preload(); });
  std::string whole = ToldByChange(SceneType::shopScene);
  // Back to Default, so that the change with errors starts from the same scene as the one recorded
  // in whole.
  ToldByChange(SceneType::Default);
  Subscription failing = controller.onSceneChanged.Add([](SceneType type) {
    if (type == SceneType::shopScene) throw IoError("second");
  });
  whenActive = [] { throw IoError("first"); };
  // Both the object and the listener throw here. The caller gets the first error, and the events
  // must equal those of the change without errors.
  CHECK(ToldBy([&] { CHECK_THROWS_WITH(controller.ChangeScene(SceneType::shopScene), "first"); }) == whole);
  // The hook was used up by the last change, so the listener's error is now the first and reaches
  // the caller.
  CHECK_THROWS_WITH(controller.ChangeScene(SceneType::shopScene), "second");
}

TEST_CASE_FIXTURE(Fixture, "a dungeon's room is loaded when the player enters, and unloaded when he leaves") {
  ToldBy([&] { Preload(); });
  ToldByChange(SceneType::cityScene);
  auto enter = [&](const char* room) { return ToldBy([&] { controller.ChangeDungeonScene(room); }); };
  auto isLoaded = [] { return bool(TheScenes().Find("cave")); };

  // The change is reported twice: at once when the city is left, and again when the room is there
  // and its objects have been told. They still get cityScene as the last scene.
  const char* entered = "tower- changed:dungeonScene bats+cityScene room:cave changed:dungeonScene ";
  // The second visit must look like the first, which shows that leaving has kept nothing of the
  // room.
  for (int visit = 1; visit <= 2; ++visit) {
    CHECK(enter("cave") == entered);
    CHECK(TheScenes().active().name() == "cave");
    CHECK(ToldByChange(SceneType::cityScene) == "bats- tower+dungeonScene changed:cityScene ");
    CHECK_FALSE(isLoaded());
  }

  // Entering the same room again loads it anew.
  enter("cave");
  CHECK(enter("cave") == "bats- changed:dungeonScene bats+dungeonScene room:cave changed:dungeonScene ");
  CHECK(isLoaded());
  ToldByChange(SceneType::cityScene);
  CHECK_FALSE(isLoaded());

  // The player leaves before the room is loaded.
  CHECK(ToldBy([&] {
          // Both calls happen before any frame, so the loading is still open when the player
          // leaves. Neither the room nor its "bats" may turn up later.
          controller.ChangeDungeonScene("cave");
          controller.ChangeScene(SceneType::cityScene);
        }) == "tower- changed:dungeonScene tower+dungeonScene changed:cityScene ");
  CHECK_FALSE(isLoaded());

  // An unknown room gives the first report but not the second. The player can still leave as
  // usual.
  CHECK(enter("nowhere") == "tower- changed:dungeonScene ");
  CHECK(ToldByChange(SceneType::cityScene) == "tower+dungeonScene changed:cityScene ");
}

// A camera that records its settings.
class Camera : public Component, public ISceneCamera {
 public:
  void SetCameraSceneAnchor(const Vector3&) override {}
  void SetZoomSettings(const CameraInterval& zoom, float, float) override {
    told += Format("zoom:{0}-{1} ", zoom.from, zoom.to);
  }
  void SetBoundSettings(const CameraInterval&, const CameraInterval&, bool, float, float, float) override {}
  void SetAdditionalBoundsSettings(const std::optional<CameraInterval>& x,
                                   const std::optional<CameraInterval>&) override {
    told += x ? Format("wider:{0} ", x->to) : "narrow ";
  }
  void SetFieldOfView(int32_t) override {}
  void SetStartCamera(const Vector3&, Vector2, float distance) override {
    told += Format("start:{0} ", distance);
    placed = true;
  }
  void SetSavedCamera(ShopScreenMode mode) override { told += Format("saved:{0} ", mode); }
  // Nothing can be saved until SetStartCamera has placed the camera. This is how the first visit
  // to a scene differs from later ones.
  bool SaveCurrentCameraOnMode(ShopScreenMode) override { return placed; }
  bool TryLoadUserSavedPosition() override { return false; }
  void SaveCameraDataLocally() override { told += "kept "; }
  void ReInitImageEffects() override {}
  bool placed = false;
};

TEST_CASE_FIXTURE(Fixture, "the camera keeps its place in each scene, except after a synchronisation") {
  // Replaces the fixture's shop, so it must come before Preload. "shelf" is a child of the object
  // with the settings and shows whether that object's children are switched with the scene.
  TheTemplates().Put("scenes/ShopScene", R"({
    "/shop": {"SceneSettings": {"distance": 5, "zoom": {"from": 1, "to": 4}, "mode": "Shop",
      "ignoreCameraTransactionsScenes": ["wagonScene"],
      "additionalBoundsSettings": [{"additionalBoundsX": {"from": 0, "to": 9}}]}},
    "/shop/shelf": {}
  })");
  SceneObject::Create("camera")->Add<Camera>();
  ToldBy([&] { Preload(); });
  Ref<SceneObject> shelf = SceneObject::FindByName("shelf");
  CHECK_FALSE(shelf->isActive());

  CHECK(ToldByChange(SceneType::shopScene) == "zoom:1-4 start:5 changed:shopScene ");
  CHECK(shelf->isActive());
  // The camera was placed by the visit before, so its saved place is restored instead of the start
  // distance of 5.
  CHECK(ToldByChange(SceneType::shopScene) == "zoom:1-4 saved:Shop changed:shopScene ");
  CHECK(ToldBy([&] {
          controller.SetAdditionalBoundFeature(AdditionalBoundFeature::WagonGame);
          controller.ResetAdditionalBounds();
        }) == "wider:9 narrow ");
  // wagonScene is listed in ignoreCameraTransactionsScenes, so the return from it below leaves the
  // camera untouched: no zoom, start or saved place is told. Outside the shop, its bounds aren't
  // reset either.
  ToldByChange(SceneType::wagonScene);
  CHECK_FALSE(shelf->isActive());
  CHECK(ToldBy([&] { controller.ResetAdditionalBounds(); }) == "");
  CHECK(ToldByChange(SceneType::shopScene) == "changed:shopScene ");
  CHECK(ToldBy([&] { controller.ResyncScenes(); }) == "kept ");
  // The camera still says that it was placed, so it is the synchronisation that makes the shop
  // start afresh.
  CHECK(ToldByChange(SceneType::shopScene) == "zoom:1-4 start:5 changed:shopScene ");
}

}  // namespace
