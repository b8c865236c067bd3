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

// Shows one of the game's places at a time: the shop, the city, a dungeon's room. Most of them stay loaded
// and are switched on and off.
class ISceneController {
 public:
  virtual ~ISceneController() = default;

  // Loads what must be there before the first change. `onCompleted` is called once, in a later frame; a call
  // made meanwhile only replaces it.
  virtual void PreloadScenes(std::function<void()> onCompleted) = 0;

  // ---- where the player is
  // Switches the old place off and the new one on before it returns. A place that is shown already is
  // switched off and on again. When an object or a listener fails, the others are still called; then the
  // first error is raised.
  virtual void ChangeScene(SceneType sceneType) = 0;
  // Goes to a dungeon, whose room is an engine scene of its own and arrives in a later frame.
  virtual void ChangeDungeonScene(std::string sceneName) = 0;
  virtual SceneType ActiveScene() const = 0;
  // Shows nothing, until the next change: the game is about to be synchronised anew.
  virtual void ResyncScenes() = 0;

  // The player is about to leave one place for another; its objects haven't heard of it yet.
  Event<> onSceneLeaving;
  // Not raised for a place that nothing belongs to. For a dungeon it is raised again when its room has been
  // loaded.
  Event<SceneType> onSceneChanged;
  Event<Scene&> loadedDungeonScene;

  // ---- what belongs to a place
  // It is switched off at once, and stays for as long as it lives.
  virtual void AddSceneChangeObject(SceneType sceneType, Ref<ISceneChangeObject> object) = 0;

  // ---- how the camera looks at the active place. They do nothing when it has no settings.
  virtual void SetAdditionalBoundFeature(AdditionalBoundFeature boundFeature) = 0;
  virtual void ResetAdditionalBounds() = 0;
  virtual void ApplyActiveSceneCameraSettings() = 0;
};

}  // namespace core
