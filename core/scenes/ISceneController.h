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

  // Loads the scenes that must exist before the first ChangeScene, and then calls `onCompleted` in a later
  // frame. A second call before that only replaces `onCompleted`.
  virtual void PreloadScenes(std::function<void()> onCompleted) = 0;

  // ---- changing the place
  // Hides the old place and shows the new one before this function returns. If the player is already in the
  // new place, it is hidden and shown again. Errors of objects and listeners don't stop the change; the first
  // error is raised at the end.
  virtual void ChangeScene(SceneType sceneType) = 0;
  // Goes to a dungeon. Its room is a separate scene, which is loaded in a later frame.
  virtual void ChangeDungeonScene(std::string sceneName) = 0;
  virtual SceneType ActiveScene() const = 0;
  // Shows no place until the next change, because the player's state is loaded again.
  virtual void ResyncScenes() = 0;

  // Raised when ChangeScene leaves a place, before OnSceneDisable of its objects.
  Event<> onSceneLeaving;
  // Not raised for a place that has no objects. For a dungeon it is raised again when the room has been
  // loaded.
  Event<SceneType> onSceneChanged;
  Event<Scene&> loadedDungeonScene;

  // ---- objects that belong to a place
  // Adds an object to a place, and calls its OnSceneDisable at once. Destroyed objects are removed
  // automatically.
  virtual void AddSceneChangeObject(SceneType sceneType, Ref<ISceneChangeObject> object) = 0;

  // ---- the camera of the active place. These functions do nothing if the place has no ISceneSettings.
  virtual void SetAdditionalBoundFeature(AdditionalBoundFeature boundFeature) = 0;
  virtual void ResetAdditionalBounds() = 0;
  virtual void ApplyActiveSceneCameraSettings() = 0;
};

}  // namespace core
