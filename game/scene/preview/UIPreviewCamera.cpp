/*
 * Lets windows take turns with one camera and a set of preview scenes. ShowScene with a new id
 * parks the current task's models on _previewStack, together with the camera's pose, and then
 * makes the chosen scene current. Hide with the current id destroys that task's models and loads
 * the newest parked entry. Preview, SetDecor and the other model calls that take a task id go
 * through SceneOfTask, so a window whose task is parked can't change the visible scene.
 */
#include "game/scene/preview/UIPreviewCamera.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "engine/render/Camera.h"
#include "engine/scene/Physics.h"
#include "game/scene/IWindowLooks.h"
#include "game/scene/camera/CameraManager.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

const CameraPosition* Find(const std::vector<CameraPosition>& all, CameraPositions position) {
  auto found = std::ranges::find(all, position, &CameraPosition::position);
  return found == all.end() ? nullptr : &*found;
}

}  // namespace

// The camera renders only the preview layer, so whatever it should show has to be moved to that
// layer, as OnBind, Preview and SetDecor do.
void UIPreviewCamera::Created() {
  _previewLayer = SceneObject::LayerNamed("Preview");
  _camera->SetCullingMask(LayerMask(1) << _previewLayer);
  _sceneRoot->SetLayerBelow(_previewLayer);
  _saveRoot = SceneObject::Create("_save_root", _sceneRoot);
  _saveRoot->SetActive(false);
  HideAll();

  LazyInjection<IRKCommandDispatcher> dispatcher;
  dispatcher->AddHandler(this, &UIPreviewCamera::OnBind);
  dispatcher->AddHandler(this, &UIPreviewCamera::OnUnBind);
  dispatcher->onPreConnect.Add(this, &UIPreviewCamera::HideAll);
}

// ---- preview scenes

void UIPreviewCamera::OnBind(const BindExternalPreviewCommand& command) {
  command.previewScene->object().SetLayerBelow(_previewLayer);
  auto known = std::ranges::find(_previewScenes, command.sceneName, &PreviewScene::scene);
  // A name that is already listed gets the new binding instead of a second entry, which lookups
  // would never reach, as they stop at the first match.
  if (known != _previewScenes.end()) {
    known->binding = command.previewScene;
    return;
  }
  _previewScenes.push_back({command.sceneName, command.previewScene});
  command.previewScene->object().SetActive(false);
}

void UIPreviewCamera::OnUnBind(const UnBindExternalPreviewCommand& command) {
  auto known = std::ranges::find(_previewScenes, command.sceneName, &PreviewScene::scene);
  // The entry stays, with an empty binding, so that the name can be bound again. Until then
  // currentScene and BindingOf give an empty Ref for it.
  if (known != _previewScenes.end()) known->binding = nullptr;
}

Ref<PreviewIn3DScene> UIPreviewCamera::BindingOf(PreviewSceneName sceneName) const {
  auto known = std::ranges::find(_previewScenes, sceneName, &PreviewScene::scene);
  if (known == _previewScenes.end()) {
    CustomLog::LogError(Format("No scene registered with name {0}", sceneName));
    return {};
  }
  if (!known->binding) CustomLog::LogError(Format("Scene {0} has no binded scene", sceneName));
  return known->binding;
}

Ref<SceneObject> UIPreviewCamera::GetSceneRoot(PreviewSceneName sceneName) const {
  Ref<PreviewIn3DScene> stage = BindingOf(sceneName);
  return stage ? &stage->object() : nullptr;
}

Ref<PreviewIn3DScene> UIPreviewCamera::currentScene() const {
  for (const PreviewScene& known : _previewScenes)
    if (known.scene == _currentScene) return known.binding;
  return {};
}

Ref<PreviewIn3DScene> UIPreviewCamera::SceneOfTask(int32_t taskId) const {
  // With no current task there is no current scene either, so the result is an empty Ref without a
  // log entry. While task 2 is current, a call with id 1 is logged and refused.
  if (!_currentTaskId || taskId == _currentTaskId) return currentScene();
  CustomLog::LogError(
      Format("Preview {0} is at work right now, use ShowScene for creating new one", _currentTaskId));
  return {};
}

Ref<PreviewIn3DScene> UIPreviewCamera::PrepareScene(PreviewSceneName sceneName) {
  Ref<PreviewIn3DScene> stage = BindingOf(sceneName);
  if (!stage) return {};
  _camera->SetEnabled(true);
  // Must be set before ResetCamera, which looks up the current scene to choose the camera
  // position.
  _currentScene = sceneName;
  // Hide also destroys models, so a task that moves to another scene loses those in the old one.
  // The loop runs over a copy, which stays valid if hiding a scene changes _previewScenes.
  for (const PreviewScene& other : std::vector(_previewScenes))
    if (other.binding && other.binding != stage && other.binding->object().isActive()) other.binding->Hide();
  ResetCamera();
  return stage;
}

// ---- tasks

int32_t UIPreviewCamera::ShowScene(int32_t taskId, PreviewSceneName sceneName) {
  if (taskId < 1) taskId = unusedTaskId();
  HandleNewTaskCreation(taskId);
  if (Ref<PreviewIn3DScene> stage = PrepareScene(sceneName)) stage->ShowScene();
  return taskId;
}

void UIPreviewCamera::HandleNewTaskCreation(int32_t taskId) {
  if (taskId == _currentTaskId) return;
  // Only a task with models is parked; one without is dropped and won't come back. If task 1 has
  // models and task 2 begins, task 1 waits on the stack until task 2 is hidden.
  if (Ref<PreviewIn3DScene> stage = currentScene(); stage && stage->HasPreview()) SaveCurrentPreview();
  _currentTaskId = taskId;
  _currentScene.reset();
}

void UIPreviewCamera::EndCurrentTask() {
  // Fetched first, since currentScene finds nothing once _currentScene is reset.
  Ref<PreviewIn3DScene> stage = currentScene();
  _currentTaskId = 0;
  _currentScene.reset();
  _camera->SetEnabled(false);
  if (stage) stage->Hide();
}

void UIPreviewCamera::Hide(int32_t taskId) {
  // The stack may also contain models of this task, if another window called ShowScene in between.
  auto isParked = [taskId](const PreviewTaskSaveData& parked) { return parked.taskId == taskId; };
  for (const PreviewTaskSaveData& parked : std::vector(_previewStack))
    if (isParked(parked)) parked.DestroyModels();
  std::erase_if(_previewStack, isParked);
  // Hiding a parked task leaves the visible one alone. With 1 and 2 parked and 3 current, Hide(2)
  // only removes 2 from the stack, and Hide(3) then brings back 1.
  if (!_currentTaskId || taskId != _currentTaskId) return;

  EndCurrentTask();
  if (_previewStack.empty()) return;
  PreviewTaskSaveData newest = std::move(_previewStack.back());
  _previewStack.pop_back();
  LoadPreview(newest);
}

void UIPreviewCamera::HideAll() {
  for (const PreviewTaskSaveData& parked : std::exchange(_previewStack, {})) parked.DestroyModels();
  EndCurrentTask();
}

// Needs a current scene, which HandleNewTaskCreation has checked. Everything must be saved before
// EndCurrentTask, which hides the scene and so destroys the models still on its anchors.
void UIPreviewCamera::SaveCurrentPreview() {
  PreviewTaskSaveData save = currentScene()->Save(_saveRoot);
  save.taskId = _currentTaskId;
  save.sceneName = *_currentScene;
  save.cameraPos = _camera->transform().position();
  save.cameraRot = _camera->transform().rotation();
  save.cameraFov = _camera->fieldOfView();
  _previewStack.push_back(std::move(save));
  EndCurrentTask();
}

void UIPreviewCamera::LoadPreview(const PreviewTaskSaveData& saveData) {
  _currentTaskId = saveData.taskId;
  Ref<PreviewIn3DScene> stage = PrepareScene(saveData.sceneName);
  // Without their scene these models can't be shown again, so they are destroyed. The task stays
  // current without a scene, and its Hide goes on to the next parked one.
  if (!stage) return saveData.DestroyModels();
  stage->Load(saveData);
  // PrepareScene has reset the camera to the default position, so the saved pose must be restored
  // after it.
  _camera->transform().SetPose(saveData.cameraPos, saveData.cameraRot);
  _camera->SetFieldOfView(saveData.cameraFov);
}

// ---- models

int32_t UIPreviewCamera::Preview(int32_t taskId, const Model& previewItem, float usedScaleFactor,
                                 int32_t anchorIndex, const Vector3& offset) {
  Ref<PreviewIn3DScene> stage = SceneOfTask(taskId);
  if (!stage) return -1;
  previewItem->SetLayerBelow(_previewLayer);
  return stage->Preview(previewItem, usedScaleFactor, anchorIndex, offset);
}

int32_t UIPreviewCamera::ChangeAnchor(int32_t taskId, const Model& previewItem, int32_t anchorIndex) {
  Ref<PreviewIn3DScene> stage = SceneOfTask(taskId);
  return stage ? stage->ChangeItemAnchor(previewItem, anchorIndex) : anchorIndex;
}

void UIPreviewCamera::DetachItemFromAnchor(int32_t taskId, int32_t anchorId) {
  if (Ref<PreviewIn3DScene> stage = SceneOfTask(taskId)) stage->DetachItemFromAnchor(anchorId);
}

void UIPreviewCamera::Hide(int32_t taskId, const Model& item) {
  if (Ref<PreviewIn3DScene> stage = SceneOfTask(taskId)) stage->Hide(item);
}

void UIPreviewCamera::SetDecor(int32_t taskId, const Model& decor, const Vector3& offset) {
  Ref<PreviewIn3DScene> stage = SceneOfTask(taskId);
  if (!stage) return;
  decor->SetLayerBelow(_previewLayer);
  stage->SetDecor(decor, offset);
}

const AnchorSettings* UIPreviewCamera::GetAnchorSettings(int32_t taskId, int32_t anchorIndex) const {
  Ref<PreviewIn3DScene> stage = SceneOfTask(taskId);
  return stage ? stage->GetAnchorSettings(anchorIndex) : nullptr;
}

Ref<SceneObject> UIPreviewCamera::GetNextFreeAnchor() const {
  if (Ref<PreviewIn3DScene> stage = currentScene()) return stage->GetNextFreeAnchor();
  CustomLog::LogError("No scene created for preview");
  return {};
}

int32_t UIPreviewCamera::GetItemIndex(const Model& item) const {
  if (Ref<PreviewIn3DScene> stage = currentScene()) return stage->GetItemIndex(item);
  CustomLog::LogError("No scene created for preview");
  return -1;
}

void UIPreviewCamera::RotateAnchor(float angle) {
  if (Ref<PreviewIn3DScene> stage = currentScene()) stage->RotateAnchor(angle);
}

// ---- the camera

void UIPreviewCamera::SetCameraToPosition(CameraPositions position) {
  Ref<PreviewIn3DScene> stage = currentScene();
  if (!stage) return;
  const CameraPosition* stand = Find(stage->cameraPositionsOverride, position);
  if (!stand) stand = Find(_cameraPositions, position);
  if (!stand) return CustomLog::LogError(Format("Unknown position {0}", position));
  _camera->transform().SetPose(stand->point->position(), stand->point->rotation());
  // On a screen that is narrower than the one for which windows are designed, a wider field of view shows the
  // same width of the preview scene.
  float ratio = stage->adjustFovToScreenRatio ? std::min(_windowLooks->screenAdjustRatio(), 1.0f) : 1;
  // A ratio of 0.8 widens a field of view of 60 to 75. Ratios above 1 are capped at 1, so a wider
  // screen keeps 60.
  _camera->SetFieldOfView(stand->fov / ratio);
}

Vector3 UIPreviewCamera::ConvertUICoordsToScenePos(const Vector3& wUIPos) const {
  return ConvertUICoordsToCameraPos(wUIPos, _sceneRoot->transform().position());
}

Vector3 UIPreviewCamera::ConvertUICoordsToCameraPos(const Vector3& wUIPos, const Vector3& sPos) const {
  // The UI camera turns the window point into a pixel, and the preview camera turns that pixel
  // into a scene point. Of sPos only z is used.
  Vector3 pixel = _uiCamers->WorldToScreen({wUIPos.x, wUIPos.y, 0});
  return _camera->ScreenToWorld({pixel.x, pixel.y, sPos.z});
}

void UIPreviewCamera::Click(Vector2 screenPos) {
  Ref<PreviewIn3DScene> stage = currentScene();
  if (!stage) return;
  // The ray goes through everything, so a collider that belongs to no model doesn't block those
  // behind it. A hit on an anchor counts as a hit on its model, and a click sends at most one
  // event.
  for (const RayHit& hit : CastRayThroughAll(_camera->ScreenToRay(screenPos), _camera->farClip())) {
    Ref<SceneObject> touched = &hit.collider->object();
    if (Model item = stage->IsPreviewItem(touched) ? touched : stage->GetItemByAnchor(touched))
      return onPreviewItemClicked.Shoot(item);
  }
}

UIPreviewCamera& ThePreviewCamera() { return *CameraManager::instance()->uIPreview(); }

}  // namespace scene
