#pragma once

#include "core/scenes/ISceneChangeObject.h"
#include "engine/scene/Component.h"

namespace core {

// Shows its object while the player is in the place `sceneType`, and hides it when he leaves.
class DefaultSceneChangeController : public Component, public ISceneChangeObject {
 public:
  SceneType sceneType() const override { return _sceneType; }
  void OnSceneActive(SceneType lastScene) override;
  void OnSceneDisable() override;
  void OnSceneResync() override {}

 private:
  SETTING(SceneType, _sceneType, SceneType::Default);
};

// A DefaultSceneChangeController for an object that isn't the root of a scene. This component adds itself to
// the ISceneController.
class RegisteredSceneChangeObject final : public DefaultSceneChangeController {
 protected:
  void Created() override;
};

}  // namespace core
