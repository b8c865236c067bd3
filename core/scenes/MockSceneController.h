#pragma once

#include "core/scenes/ISceneController.h"

namespace core {

// Stands in for the scene controller while a neighbour's shop is shown: whatever its services ask for, the
// player stays where he is.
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
