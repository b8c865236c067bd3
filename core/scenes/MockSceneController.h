#pragma once

#include "core/scenes/ISceneController.h"

namespace core {

// Does nothing, so that the services of a visited neighbour's shop can't change the scene.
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
