#pragma once

#include "core/scenes/ISceneChangeObject.h"
#include "engine/scene/Component.h"

namespace core {

// Switches its object on and off with the place it belongs to.
class DefaultSceneChangeController : public Component, public ISceneChangeObject {
 public:
  SceneType sceneType() const override { return _sceneType; }
  void OnSceneActive(SceneType lastScene) override;
  void OnSceneDisable() override;
  void OnSceneResync() override {}

 private:
  SETTING(SceneType, _sceneType, SceneType::Default);
};

// For objects that aren't roots of a scene: it reports to the scene controller by itself.
class RegisteredSceneChangeObject final : public DefaultSceneChangeController {
 protected:
  void Created() override;
};

}  // namespace core
