/*
 * Keeps a list of objects for each place and moves the player between places by disabling the old
 * list and activating the new one. ChangeScene and ResyncScenes both go through Change, which
 * collects errors so that one failing object doesn't stop the others. Dungeons take a detour:
 * DungeonSceneController loads the room, and OnDungeonLoaded reports it afterwards. Camera calls
 * are passed on to the settings object of the active place.
 */
#include "core/scenes/SceneController.h"

#include <algorithm>

#include "core/scenes/DungeonSceneController.h"
#include "core/scenes/ISceneSettings.h"
#include "core/scenes/SceneHelper.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "libs/base/MainThread.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

// ---- objects that belong to a place

void SceneController::AddSceneChangeObject(SceneType sceneType, Ref<ISceneChangeObject> object) {
  if (sceneType == SceneType::Default)
    return CustomLog::LogError("Scene sceneType is default! Set actual scene type");
  Objects& objects = _sceneChangeObjects[sceneType];
  // An object that is added twice is listed once, so it gets each call once, but it is still
  // disabled again below.
  if (!std::ranges::count(objects, object)) objects.push_back(object);
  object->OnSceneDisable();
}

void SceneController::AddObjectsOf(const Scene& scene, SceneType sceneType) {
  for (const Ref<SceneObject>& root : scene.roots()) {
    Ref<ISceneChangeObject> object = root ? root->Get<ISceneChangeObject>() : nullptr;
    if (!object) continue;
    // An object may name another place than that of its scene. This is how the shop's scene can
    // bring in the objects of other places.
    SceneType own = object->sceneType();
    CatchAndLog("a new object of a scene",
                [&] { AddSceneChangeObject(own == SceneType::Default ? sceneType : own, object); });
  }
}

SceneController::Objects SceneController::ObjectsOf(SceneType sceneType) {
  Objects& objects = _sceneChangeObjects[sceneType];
  // References to destroyed objects are dropped here, whenever a list is asked for, so no object
  // has to sign itself off.
  std::erase(objects, nullptr);
  return objects;
}

// ---- loading

// Loads only the shop's scene, which also contains most other places.
void SceneController::PreloadScenes(std::function<void()> onCompleted) {
  _onPreloaded = std::move(onCompleted);
  // While a load is running, only the callback above is replaced. No second load starts.
  if (std::exchange(_isLoading, true)) return;

  SceneType shop = SceneType::shopScene;
  auto complete = [self = Ref(this)] {
    if (self) self->OnPreloaded();
  };
  // The shop's objects are already known, so nothing is loaded. Posting keeps the promise that the
  // callback runs later, not inside this call.
  if (!ObjectsOf(shop).empty()) return MainThread::Post(complete);
  std::string name = SceneHelper::GetSceneName(shop);
  TheScenes().Load(name, SceneMode::additive, [self = Ref(this), name, shop, complete](bool loaded) {
    if (loaded && self) self->AddObjectsOf(*TheScenes().Find(name), shop);
    // Also runs after a failed load, so that the caller isn't left waiting.
    complete();
  });
}

void SceneController::OnPreloaded() {
  _isLoading = false;
  // The flag and the callback are reset before the call, so the callback may start another
  // preload.
  if (auto onCompleted = std::exchange(_onPreloaded, {})) onCompleted();
}

// ---- changing the place

void SceneController::ChangeScene(SceneType sceneType) {
  FirstError errors("a change of the scene");
  // Showing the same place again, or coming from no place, doesn't count as leaving.
  if (_activeScene != SceneType::Default && _activeScene != sceneType) onSceneLeaving.RaiseKeeping(errors);
  Change(sceneType, errors);
  errors.Throw();
}

void SceneController::Change(SceneType sceneType, FirstError& errors) {
  CustomLog::Log(Format("Loading scene {0}", sceneType));
  // A listener may call ChangeScene again. Then this change ends, and the later one counts.
  uint32_t change = ++_changes;
  // Returns false once a newer change has begun. If change 5 calls an object that starts change 6,
  // the remaining objects of change 5 are skipped and Change returns.
  auto tell = [&](const Objects& objects, auto call) {
    for (const Ref<ISceneChangeObject>& object : objects)
      if (object && change == _changes) errors.Try([&] { call(*object); });
    return change == _changes;
  };

  if (!tell(ObjectsOf(_activeScene), [](ISceneChangeObject& object) { object.OnSceneDisable(); })) return;
  // Switched between the two rounds of calls: ActiveScene still gives the old place during
  // OnSceneDisable, and the new one during OnSceneActive.
  SceneType lastScene = std::exchange(_activeScene, sceneType);
  if (Objects objects = ObjectsOf(sceneType); !objects.empty()) {
    if (!tell(objects, [&](ISceneChangeObject& object) { object.OnSceneActive(lastScene); })) return;
    onSceneChanged.RaiseKeeping(errors, sceneType);
    if (change != _changes) return;
  }
  // Default has no scene name, and a dungeon's room is made active by DungeonSceneController once
  // it is loaded.
  if (sceneType == SceneType::Default || sceneType == SceneType::dungeonScene) return;
  Ref<Scene> scene = TheScenes().Find(SceneHelper::GetSceneName(sceneType));
  if (scene && scene->isLoaded()) TheScenes().SetActive(*scene);
}

void SceneController::ChangeDungeonScene(std::string sceneName) {
  Ref<DungeonSceneController> dungeon = DungeonSceneController::instance();
  // Must precede ChangeScene, which activates the dungeon's controller at once and changes
  // _activeScene, the place the player comes from.
  dungeon->SetScene(std::move(sceneName), _activeScene);
  dungeon->loadedDungeonScene.Add(this, &SceneController::OnDungeonLoaded);
  ChangeScene(SceneType::dungeonScene);
}

void SceneController::OnDungeonLoaded(Scene& room) {
  loadedDungeonScene.Raise(room);
  onSceneChanged.Raise(_activeScene);
}

void SceneController::ResyncScenes() {
  FirstError errors("a scene before a synchronisation");
  // Objects of hidden places are told too, and all this happens before the active place is hidden,
  // while the camera still shows it.
  for (SceneType sceneType : EnumValues<SceneType>())
    for (const Ref<ISceneChangeObject>& object : ObjectsOf(sceneType))
      if (object) errors.Try([&] { object->OnSceneResync(); });
  // No object can belong to Default, so this only hides the old place and raises no
  // onSceneChanged.
  Change(SceneType::Default, errors);
  errors.Throw();
}

// ---- the camera

Ref<ISceneSettings> SceneController::ActiveSettings() {
  // The first object that implements ISceneSettings wins.
  for (const Ref<ISceneChangeObject>& object : ObjectsOf(_activeScene))
    if (Ref<ISceneSettings> settings = object.As<ISceneSettings>()) return settings;
  return {};
}

void SceneController::SetAdditionalBoundFeature(AdditionalBoundFeature boundFeature) {
  if (Ref<ISceneSettings> settings = ActiveSettings()) settings->SetAdditionalBoundFeature(boundFeature);
}

void SceneController::ResetAdditionalBounds() {
  if (Ref<ISceneSettings> settings = ActiveSettings()) settings->ResetAdditionalBounds();
}

void SceneController::ApplyActiveSceneCameraSettings() {
  if (Ref<ISceneSettings> settings = ActiveSettings()) settings->ApplyCameraSettings();
}

}  // namespace core
