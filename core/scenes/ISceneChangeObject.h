#pragma once

#include "core/scenes/SceneType.h"

namespace core {

// Belongs to one of the game's places, and is told when the player comes there and leaves. On the roots of a
// scene these components are found by themselves; everybody else calls
// ISceneController::AddSceneChangeObject.
class ISceneChangeObject {
 public:
  virtual ~ISceneChangeObject() = default;
  // The place that it belongs to. Default stands for the scene that it was loaded with.
  virtual SceneType sceneType() const = 0;

  virtual void OnSceneActive(SceneType lastScene) = 0;
  // Also called once when it is added: everything begins switched off.
  virtual void OnSceneDisable() = 0;
  // The player's state is about to be read anew.
  virtual void OnSceneResync() = 0;
};

}  // namespace core
