#pragma once

#include "core/scenes/SceneType.h"

namespace core {

// A component that belongs to one of the game's places, and is told when the player enters and leaves it. The
// scene controller finds these components on the roots of scenes. All others must be added with
// ISceneController::AddSceneChangeObject.
class ISceneChangeObject {
 public:
  virtual ~ISceneChangeObject() = default;
  // The place to which the component belongs. Default means the scene with which it was loaded.
  virtual SceneType sceneType() const = 0;

  virtual void OnSceneActive(SceneType lastScene) = 0;
  // The player has left the place. Also called once when the component is added, because it begins inactive.
  virtual void OnSceneDisable() = 0;
  // The player's state is about to be read again.
  virtual void OnSceneResync() = 0;
};

}  // namespace core
