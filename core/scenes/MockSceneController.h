#pragma once

#include "core/scenes/ISceneController.h"

namespace core {

// The scene controller for the services of a neighbour's shop that the player visits. It does nothing, so
// that these services can't change the scene.
class MockSceneController final : public ISceneController {
 public:
  void PreloadScenes(std::function<void()>) override {}
  void ChangeScene(SceneType) override {}
  void ChangeDungeonScene(std::string) override {}
  SceneType ActiveScene() const override { return SceneType::Default; }
  void ResyncScenes() override {}
  void AddSceneChangeObject(SceneType, Ref<ISceneChangeObject>) override {}
  void SetAdditionalBoundFeature(AdditionalBoundFeature) override {}
  void ResetAdditionalBounds() override {}
  void ApplyActiveSceneCameraSettings() override {}
};

}  // namespace core
