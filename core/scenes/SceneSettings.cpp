/*
 * Applies a place's look when the player enters and remembers the camera when he leaves.
 * OnSceneActive shows the children, sets the light and then the camera; OnSceneDisable stores the
 * camera's position for the mode, and PlaceCamera later chooses between that and other positions.
 * The camera is looked up for each use, and without one the camera steps are skipped.
 */
#include "core/scenes/SceneSettings.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace core {
namespace {

// Returns none if the scene has no camera.
Ref<ISceneCamera> SceneCamera() {
  std::vector<Ref<ISceneCamera>> cameras = SceneObject::FindAll<ISceneCamera>();
  return cameras.empty() ? nullptr : cameras.front();
}

}  // namespace

void SceneSettings::ShowContent(bool shown) {
  for (const Ref<SceneObject>& child : object().children())
    if (child) child->SetActive(shown);
}

void SceneSettings::OnSceneActive(SceneType lastScene) {
  ShowContent(true);
  if (!_renderSettingsName.empty() && _renderSettings)
    _renderSettings->SetRenderSettings(_renderSettingsName, true);
  if (!std::ranges::count(_ignoreCameraTransactionsScenes, lastScene)) ApplyCameraSettings();
}

void SceneSettings::OnSceneDisable() {
  Ref<ISceneCamera> camera = SceneCamera();
  // False if there is no camera or it refused to save, so PlaceCamera won't ask for a position
  // that wasn't stored on this exit.
  _savedLastCamera = camera && camera->SaveCurrentCameraOnMode(_mode);
  ShowContent(false);
}

void SceneSettings::OnSceneResync() {
  // Makes PlaceCamera pass over the position saved for the mode.
  _setupCamera = true;
  if (Ref<ISceneCamera> camera = SceneCamera()) camera->SaveCameraDataLocally();
}

void SceneSettings::ApplyCameraSettings() {
  Ref<ISceneCamera> camera = SceneCamera();
  if (!camera) return;
  camera->SetCameraSceneAnchor(_cameraScenePosition);
  camera->SetZoomSettings(_zoom, _zoomDelta, _zoomDeltaTouch);
  camera->SetBoundSettings(_boundPositionX, _boundPositionY, _dynamicBounds, _dynamicBoundZoomMultiplicator,
                           _dragGravity, _zoomGravity);
  camera->SetFieldOfView(_fieldOfView);
  PlaceCamera(*camera);
}

// Tries the mode's saved position first, then the one stored on the device, then the start
// position. The device's position is used only if _sceneType is Default, that is, if the place
// comes from the containing scene.
void SceneSettings::PlaceCamera(ISceneCamera& camera) const {
  if (!_setupCamera && _savedLastCamera) return camera.SetSavedCamera(_mode);
  if (_sceneType == SceneType::Default && camera.TryLoadUserSavedPosition()) return;
  camera.SetStartCamera(_cameraRootPosition, _cameraRotation, _distance);
}

void SceneSettings::SetAdditionalBoundFeature(AdditionalBoundFeature boundFeature) {
  Ref<ISceneCamera> camera = SceneCamera();
  auto bounds =
      std::ranges::find(_additionalBoundsSettings, boundFeature, &AdditionalBounds::additionalBoundFeature);
  // A feature without an entry leaves the present bounds as they are.
  if (camera && bounds != _additionalBoundsSettings.end())
    camera->SetAdditionalBoundsSettings(bounds->additionalBoundsX, bounds->additionalBoundsY);
}

void SceneSettings::ResetAdditionalBounds() {
  if (Ref<ISceneCamera> camera = SceneCamera()) camera->SetAdditionalBoundsSettings({}, {});
}

}  // namespace core
