/*
 * Loads and unloads scenes made from templates, and records the order of the notifications in a
 * text. Requests are only noted at first, and the next step of the frame loop carries them out in
 * order.
 */
#include "engine/scene/Scenes.h"

#include <doctest/doctest.h>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "libs/base/Console.h"

using namespace engine;

TEST_CASE("a scene is loaded and unloaded in the next frame, with all its objects") {
  std::string diary;
  TheConsole().printing = false;
  TheTemplates().Put("scenes/Shop", R"({ "/Counter": {}, "/Door": {"tag": "Exit"} })");
  Subscription listening = TheScenes().onLoaded.Add([&](Scene& scene, SceneMode) {
    diary += "loaded " + scene.name() + " with " + std::to_string(scene.roots().size()) + ", ";
  });
  auto note = [&](bool done) { diary += done ? "done, " : "not done, "; };
  TheScenes().Load("Nowhere", SceneMode::additive, note);
  TheScenes().Load("Shop", SceneMode::additive, note);
  CHECK(diary == "");  // Load() takes effect in the next frame
  TheFrameLoop().Step();
  // No template exists for "Nowhere", so its callback gets false and onLoaded isn't called. For
  // "Shop", onLoaded comes before the callback.
  CHECK(diary == "not done, loaded Shop with 2, done, ");
  Ref<SceneObject> door = SceneObject::FindByTag("Exit");
  CHECK(door->scene() == TheScenes().Find("Shop").get());

  Ref<SceneObject> kept = SceneObject::Create("kept"), plain = SceneObject::Create("plain");
  kept->KeepAcrossScenes();
  TheScenes().Load("Shop", SceneMode::single);
  TheFrameLoop().Step();
  // Single mode removes the earlier objects, including the door of the first "Shop". Only `kept`
  // was exempted.
  CHECK(kept);
  CHECK(!plain);
  CHECK(!door);
  CHECK(TheScenes().active().name() == "Shop");
  TheScenes().Unload("Shop", note);
  TheFrameLoop().Step();
  CHECK(!TheScenes().Find("Shop"));
  // Even after the unloading there is an active scene that takes new objects.
  CHECK(SceneObject::Create("new")->scene() == &TheScenes().active());
}
