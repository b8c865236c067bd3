/*
 * Loads the chosen room when the dungeon place becomes active and unloads it when the place is
 * left. SetScene must come first, because OnSceneActive takes the room's name from it. Loading
 * ends in a later callback, and only then are the room's objects collected, activated and
 * announced through loadedDungeonScene. A counter of visits ties each callback to the visit that
 * started it.
 */
#include "core/scenes/DungeonSceneController.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

Ref<DungeonSceneController>& Instance() { return ResettableSingleton<Ref<DungeonSceneController>>(); }

}  // namespace

Ref<DungeonSceneController> DungeonSceneController::instance() { return Instance(); }

void DungeonSceneController::Created() { Instance() = this; }

void DungeonSceneController::SetScene(std::string sceneName, SceneType lastScene) {
  _sceneName = std::move(sceneName);
  _lastScene = lastScene;
}

void DungeonSceneController::OnSceneActive(SceneType) {
  if (_sceneName.empty()) return CustomLog::LogError("Scene not settled");
  _room = _sceneName;
  TheScenes().Load(_room, SceneMode::additive,
                   [self = Ref(this), room = _room, visit = ++_visits](bool loaded) {
                     // If the player has already left, the room is about to be unloaded.
                     if (loaded && self && self->_visits == visit) self->OnLoaded(*TheScenes().Find(room));
                   });
}

void DungeonSceneController::OnLoaded(Scene& room) {
  TheScenes().SetActive(room);
  for (const Ref<SceneObject>& root : room.roots())
    if (Ref<ISceneChangeObject> object = root ? root->Get<ISceneChangeObject>() : nullptr)
      _roomObjects.push_back(object);
  // Loops over a copy, because an object may leave the dungeon during its call, which empties
  // _roomObjects.
  for (const Ref<ISceneChangeObject>& object : std::vector(_roomObjects))
    if (object) CatchAndLog("a dungeon's room", [&] { object->OnSceneActive(_lastScene); });
  CustomLog::Log(Format("Scene {0} loading completed", room.name()));
  loadedDungeonScene.Raise(room);
}

void DungeonSceneController::OnSceneDisable() {
  if (_room.empty()) return;
  ++_visits;
  FirstError errors("a dungeon's room");
  for (const Ref<ISceneChangeObject>& object : std::exchange(_roomObjects, {}))
    if (object) errors.Try([&] { object->OnSceneDisable(); });
  TheScenes().Unload(std::exchange(_room, {}), [self = Ref(this), visit = _visits](bool) {
    // If the player went straight to another room, the counter has moved on and the name set for
    // that room is kept.
    if (self && self->_visits == visit) self->_sceneName.clear();
  });
  errors.Throw();
}

}  // namespace core
