#pragma once

#include "core/scenes/SceneType.h"

namespace core {

// A component that is told when the player enters or leaves its place in the game. The scene controller finds
// such components on the roots of scenes. Others must be added with ISceneController::AddSceneChangeObject.
class ISceneChangeObject {
 public:
  virtual ~ISceneChangeObject() = default;
  // The place to which the component belongs. Default means the place whose scene contains the component.
  virtual SceneType sceneType() const = 0;

  virtual void OnSceneActive(SceneType lastScene) = 0;
  // The player has left the place. Also called once when the component is added, because it begins inactive.
  virtual void OnSceneDisable() = 0;
  // Called before the player's state is loaded again.
  virtual void OnSceneResync() = 0;
};

}  // namespace core
