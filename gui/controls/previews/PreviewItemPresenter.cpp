/*
 * Shows a model through the shared preview camera. ShowScene stores a task id, which the later
 * calls pass back to the camera to say which scene they mean. Setup3DPreview then creates the
 * model according to its kind, scales it and puts it on an anchor, whose id is kept for reading
 * the anchor's settings. A window ends either by hiding the whole scene or by removing just this
 * model from it.
 */
#include "gui/controls/previews/PreviewItemPresenter.h"

#include "core/assets/IInstantiateService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"
#include "libs/logging/CustomLog.h"

namespace gui {

void PreviewItemPresenter::ShowScene() {
  // The id goes in and the camera's answer is kept, so a repeated call continues with the id from
  // the call before.
  _taskId = scene::ThePreviewCamera().ShowScene(_taskId, _previewSceneName);
}

void PreviewItemPresenter::HidePreviewScene() {
  // When the game ends, the camera may be destroyed before the windows.
  if (scene::CameraManager::instance()) scene::ThePreviewCamera().Hide(_taskId);
  // Runs even when the camera is gone, so `previewTransform` is null afterwards in both cases.
  Clear();
}

void PreviewItemPresenter::SetCameraPos(scene::CameraPositions position) {
  scene::ThePreviewCamera().SetCameraToPosition(position);
}

// ---- model

Ref<SceneObject> PreviewItemPresenter::Setup3DPreview(const std::string& templateName, Rarity rarity,
                                                      InstantiateObjectType objectType, float scaleFactor,
                                                      int32_t anchorIndex) {
  previewTransform = Instantiate(templateName, rarity, objectType);
  if (!previewTransform) {
    CustomLog::LogError("previewTransform not created for " + templateName);
    return {};
  }
  // Must be set before SetAnchorIndex, which reads it to scale the model.
  _scaleFactor = scaleFactor;
  SetAnchorIndex(anchorIndex);
  // Without a free anchor in the preview scene, the model would appear in the game's world.
  if (_anchorId < 0) std::exchange(previewTransform, nullptr)->DestroyNow();
  // Null if no anchor was free, because the exchange above has emptied the member. Callers need
  // only one test for both kinds of failure.
  return previewTransform;
}

Ref<SceneObject> PreviewItemPresenter::Instantiate(const std::string& name, Rarity rarity,
                                                   InstantiateObjectType objectType) {
  switch (objectType) {
    using enum InstantiateObjectType;
    // Only this kind uses the rarity. The others ignore it, so a caller that shows a character can
    // pass any value.
    case ItemView:
      return _instantiateService->InstantiateItemView(name, rarity, {}, true);
    case MapItem:
      return _instantiateService->InstantiateMapItem(name, {});
    case Character:
      return _instantiateService->InstantiateCharacter(name, {});
    case Reagent:
    case Consumables:
      return _instantiateService->InstantiateConsumables(name, {});
    case Expand:
      return _instantiateService->InstantiateExpandPreview(name, {});
    case ShellItem:
      return _instantiateService->InstantiateShellItemPreview(name, {});
    case LootBox:
      return _instantiateService->InstantiateBoosterPreview(name, {});
  }
  return previewTransform;
}

Ref<SceneObject> PreviewItemPresenter::AddToCreatedPreview(const std::string& templateName) {
  if (!previewTransform) return {};
  Ref<SceneObject> part = _instantiateService->InstantiatePreviewPart(templateName, previewTransform);
  if (!part) return {};
  // A local scale is relative to the parent, so the part grows with the model: under a model with
  // scale 2 it is drawn at 2 * 1 = 2.
  part->transform().SetLocalScale(Vector3::One());
  part->SetLayerBelow(previewTransform->layer());
  return part;
}

Ref<SceneObject> PreviewItemPresenter::AddDecorToCreatedPreview(const std::string& templateName,
                                                                const Vector3& offset) {
  // Created without a parent, so it needs no model. The camera places it in the scene by the task
  // id.
  Ref<SceneObject> decor = _instantiateService->InstantiatePreviewPart(templateName, {});
  if (decor) scene::ThePreviewCamera().SetDecor(_taskId, decor, offset);
  return decor;
}

void PreviewItemPresenter::HideSelf() {
  // The member is emptied before the camera gets the model, so a second call does nothing. The
  // task id stays, and other models in the same scene aren't touched.
  if (previewTransform) scene::ThePreviewCamera().Hide(_taskId, std::exchange(previewTransform, nullptr));
}

// ---- the model's anchor

void PreviewItemPresenter::ChangeAnchor(int32_t toAnchorId) {
  // Keeps the id that the camera returns, which needn't be the one asked for.
  if (previewTransform)
    _anchorId = scene::ThePreviewCamera().ChangeAnchor(_taskId, previewTransform, toAnchorId);
}

void PreviewItemPresenter::SetAnchorIndex(int32_t anchorIndex) {
  if (!previewTransform) return;
  // Sets the scale from 1 instead of multiplying the current one, so repeated calls don't add up:
  // a factor of 1.5 stays 1.5 and doesn't become 2.25.
  previewTransform->transform().SetLocalScale(Vector3::One() * _scaleFactor);
  _anchorId = scene::ThePreviewCamera().Preview(_taskId, previewTransform, _scaleFactor, anchorIndex);
}

const scene::AnchorSettings* PreviewItemPresenter::GetAnchorSettings() const {
  // Null means that the model has no place yet, so callers must check the result.
  return _anchorId == -1 ? nullptr : scene::ThePreviewCamera().GetAnchorSettings(_taskId, _anchorId);
}

void PreviewItemPresenter::DetachFromIcon() {
  if (_anchorId != -1) scene::ThePreviewCamera().DetachItemFromAnchor(_taskId, _anchorId);
}

}  // namespace gui
