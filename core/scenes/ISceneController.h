#pragma once

#include <functional>
#include <string>

#include "core/scenes/SceneType.h"
#include "libs/base/Event.h"

namespace engine {
class Scene;
}

namespace core {

class ISceneChangeObject;

// Shows one of the game's places at a time: the shop, the city, a dungeon's room. Most places stay loaded and
// are only shown and hidden.
class ISceneController {
 public:
  virtual ~ISceneController() = default;

  // Loads what is needed before the first change. `onCompleted` is called once, in a later frame. A second
  // call in the meantime only replaces `onCompleted`.
  virtual void PreloadScenes(std::function<void()> onCompleted) = 0;

  // ---- where the player is
  // Hides the old place and shows the new one before it returns. If the player is already there,
  // the place is hidden and shown again. If an object or a listener fails, the others are still called, and
  // then the first error is raised.
  virtual void ChangeScene(SceneType sceneType) = 0;
  // Goes to a dungeon. Its room is a separate scene, which is loaded in a later frame.
  virtual void ChangeDungeonScene(std::string sceneName) = 0;
  virtual SceneType ActiveScene() const = 0;
  // Shows nothing until the next change, because the player's state is about to be synchronised again.
  virtual void ResyncScenes() = 0;

  // Raised when ChangeScene leaves a place, before its objects are told.
  Event<> onSceneLeaving;
  // Not raised for a place that has no objects. For a dungeon it is raised again when the room has been
  // loaded.
  Event<SceneType> onSceneChanged;
  Event<Scene&> loadedDungeonScene;

  // ---- objects that belong to a place
  // Calls the object's OnSceneDisable at once. The object belongs to the place until it is destroyed.
  virtual void AddSceneChangeObject(SceneType sceneType, Ref<ISceneChangeObject> object) = 0;

  // ---- the camera of the active place. These do nothing if the place has no settings.
  virtual void SetAdditionalBoundFeature(AdditionalBoundFeature boundFeature) = 0;
  virtual void ResetAdditionalBounds() = 0;
  virtual void ApplyActiveSceneCameraSettings() = 0;
};

}  // namespace core
