#pragma once

#include "core/scenes/SceneType.h"

namespace core {

// A component that belongs to one of the game's places, and is informed when the player enters or leaves that
// place. The scene controller finds such components on the root objects of scenes. On other objects, they
// must be added with ISceneController::AddSceneChangeObject.
class ISceneChangeObject {
 public:
  virtual ~ISceneChangeObject() = default;
  // The place to which the component belongs. Default means the place whose scene contains the component.
  virtual SceneType sceneType() const = 0;

  virtual void OnSceneActive(SceneType lastScene) = 0;
  // The player has left the place. Also called once when the component is added, because it begins inactive.
  virtual void OnSceneDisable() = 0;
  // Called before the game loads the player's state from the server again.
  virtual void OnSceneResync() = 0;
};

}  // namespace core
