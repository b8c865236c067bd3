#pragma once

#include "core/events/TavrekEventWrapper.h"
#include "game/scene/preview/PreviewIn3DScene.h"

namespace engine {
class Camera;
}
namespace payloads {
struct BindExternalPreviewCommand;
struct UnBindExternalPreviewCommand;
}  // namespace payloads

namespace scene {

class IWindowLooks;

struct PreviewScene {
  PreviewSceneName scene = PreviewSceneName::Inventory;
  Ref<PreviewIn3DScene> binding;
  FIELDS(scene, binding)
};

// Shows 3D models for windows, on small stages far from the world. One window uses it at a time, and passes
// the id of its task to each function. When that task ends, the models of the window before are shown again.
//
//   Ref<UIPreviewCamera> preview = CameraManager::instance()->uIPreview();
//   _task = preview->ShowScene(_task, PreviewSceneName::Character);  // 0 begins a new one
//   preview->Preview(_task, figure);
//   …
//   preview->Hide(_task);
//
// The window shows the picture by a PreviewConnector.
class UIPreviewCamera final : public Component {
 public:
  using Model = PreviewIn3DScene::Model;

  TavrekEventWrapper<const Model&> onPreviewItemClicked;

  // ---- tasks
  int32_t unusedTaskId() { return ++_nextTaskId; }
  int32_t ShowScene(int32_t taskId, PreviewSceneName sceneName);
  // Ends the task and destroys its models.
  void Hide(int32_t taskId);
  void HideAll();
  bool IsCurrentPreview(PreviewSceneName sceneName) const { return _currentScene == sceneName; }
  Ref<SceneObject> GetSceneRoot(PreviewSceneName sceneName) const;

  // ---- models; see PreviewIn3DScene. If Preview returns -1, the model still belongs to the caller.
  int32_t Preview(int32_t taskId, const Model& previewItem, float usedScaleFactor = 1,
                  int32_t anchorIndex = -1, const Vector3& offset = {});
  int32_t ChangeAnchor(int32_t taskId, const Model& previewItem, int32_t anchorIndex);
  void DetachItemFromAnchor(int32_t taskId, int32_t anchorId);
  void Hide(int32_t taskId, const Model& item);
  void SetDecor(int32_t taskId, const Model& decor, const Vector3& offset = {});
  const AnchorSettings* GetAnchorSettings(int32_t taskId, int32_t anchorIndex) const;
  Ref<SceneObject> GetNextFreeAnchor() const;
  int32_t GetItemIndex(const Model& item) const;
  void RotateAnchor(float angle);

  // ---- the camera
  const Ref<Camera>& camera() const { return _camera; }
  void SetCameraToPosition(CameraPositions position);
  void ResetCamera() { SetCameraToPosition(CameraPositions::Default); }
  // The point of the 3D scene behind a point of a window, as far away as the stages. Unused.
  Vector3 ConvertUICoordsToScenePos(const Vector3& wUIPos) const;
  // The point of the 3D scene behind a point of a window, as far away as `sPos`. Unused.
  Vector3 ConvertUICoordsToCameraPos(const Vector3& wUIPos, const Vector3& sPos) const;
  void Click(Vector2 screenPos);

 protected:
  void Created() override;

 private:
  void OnBind(const BindExternalPreviewCommand& command);
  void OnUnBind(const UnBindExternalPreviewCommand& command);

  // These are empty if there is no such stage.
  Ref<PreviewIn3DScene> currentScene() const;
  Ref<PreviewIn3DScene> SceneOfTask(int32_t taskId) const;
  Ref<PreviewIn3DScene> BindingOf(PreviewSceneName sceneName) const;
  Ref<PreviewIn3DScene> PrepareScene(PreviewSceneName sceneName);

  void HandleNewTaskCreation(int32_t taskId);
  void EndCurrentTask();
  void SaveCurrentPreview();
  void LoadPreview(const PreviewTaskSaveData& saveData);

  SETTING(std::vector<PreviewScene>, _previewScenes);
  SETTING(std::vector<CameraPosition>, _cameraPositions);
  AUTHORED(Camera, _uiCamers);
  AUTHORED(SceneObject, _sceneRoot);
  AUTHORED(Camera, _camera);

  Ref<SceneObject> _saveRoot;
  int _previewLayer = 0;
  int32_t _currentTaskId = 0, _nextTaskId = 0;  // 0 is none
  std::optional<PreviewSceneName> _currentScene;
  std::vector<PreviewTaskSaveData> _previewStack;
  LazyInjection<IWindowLooks> _windowLooks;
};

// The camera manager's preview camera. Raises an error when there is none.
UIPreviewCamera& ThePreviewCamera();

}  // namespace scene
