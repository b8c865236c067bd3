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

// Shows 3D models in windows. The models stand in small preview scenes, far from the game's world. Each
// window has a task, and passes its id to the functions. Only one task is visible at a time. When it is
// hidden, the models of the previous task are shown again.
//
//   Ref<UIPreviewCamera> preview = CameraManager::instance()->uIPreview();
//   _task = preview->ShowScene(_task, PreviewSceneName::Character);  // 0 begins a new task
//   preview->Preview(_task, figure);
//   …
//   preview->Hide(_task);
//
// In the window, a PreviewConnector shows the picture.
class UIPreviewCamera final : public Component {
 public:
  using Model = PreviewIn3DScene::Model;

  TavrekEventWrapper<const Model&> onPreviewItemClicked;

  // ---- tasks
  int32_t unusedTaskId() { return ++_nextTaskId; }
  int32_t ShowScene(int32_t taskId, PreviewSceneName sceneName);
  // Destroys the task's models.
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
  // Converts a point of a window to a point of the 3D scene.
  Vector3 ConvertUICoordsToScenePos(const Vector3& wUIPos) const;
  Vector3 ConvertUICoordsToCameraPos(const Vector3& wUIPos, const Vector3& sPos) const;
  void Click(Vector2 screenPos);

 protected:
  void Created() override;

 private:
  void OnBind(const BindExternalPreviewCommand& command);
  void OnUnBind(const UnBindExternalPreviewCommand& command);

  // These return an empty Ref if there is no such preview scene.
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
  int32_t _currentTaskId = 0, _nextTaskId = 0;  // 0: no task
  std::optional<PreviewSceneName> _currentScene;
  std::vector<PreviewTaskSaveData> _previewStack;
  LazyInjection<IWindowLooks> _windowLooks;
};

// The camera manager's preview camera. Throws an exception if there is none.
UIPreviewCamera& ThePreviewCamera();

}  // namespace scene
