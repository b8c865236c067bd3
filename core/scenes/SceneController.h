/*
 * Declares the controller that holds the objects of each place and the place now shown. The public
 * functions change places or add objects, and the private ones do the shared work and receive the
 * results of loading.
 */
#pragma once

#include <map>
#include <vector>

#include "core/scenes/ISceneController.h"

namespace core {

class ISceneSettings;

class SceneController final : public ISceneController, public Tracked {
 public:
  void PreloadScenes(std::function<void()> onCompleted) override;

  void ChangeScene(SceneType sceneType) override;
  void ChangeDungeonScene(std::string sceneName) override;
  SceneType ActiveScene() const override { return _activeScene; }
  void ResyncScenes() override;

  void AddSceneChangeObject(SceneType sceneType, Ref<ISceneChangeObject> object) override;

  void SetAdditionalBoundFeature(AdditionalBoundFeature boundFeature) override;
  void ResetAdditionalBounds() override;
  void ApplyActiveSceneCameraSettings() override;

 private:
  using Objects = std::vector<Ref<ISceneChangeObject>>;

  // Adds errors to `errors` instead of raising them, so the caller must call Throw at the end.
  void Change(SceneType sceneType, FirstError& errors);
  void OnPreloaded();
  void AddObjectsOf(const Scene& scene, SceneType sceneType);
  void OnDungeonLoaded(Scene& room);
  // Returns a copy, because objects may be added or removed during a loop over them.
  Objects ObjectsOf(SceneType sceneType);
  Ref<ISceneSettings> ActiveSettings();

  // Has no entries under Default that hold objects, because AddSceneChangeObject refuses that
  // place.
  std::map<SceneType, Objects> _sceneChangeObjects;
  SceneType _activeScene = SceneType::Default;
  // Goes up with each change, so that an outer change notices a nested one.
  uint32_t _changes = 0;
  // True from the first PreloadScenes until OnPreloaded.
  bool _isLoading = false;
  std::function<void()> _onPreloaded;
};

}  // namespace core
