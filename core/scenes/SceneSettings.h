#pragma once

#include <vector>

#include "core/container/LazyInjection.h"
#include "core/scenes/IRenderSettings.h"
#include "core/scenes/ISceneCamera.h"
#include "core/scenes/ISceneChangeObject.h"
#include "core/scenes/ISceneSettings.h"
#include "engine/scene/Component.h"

namespace core {

struct AdditionalBounds {
  AdditionalBoundFeature additionalBoundFeature = AdditionalBoundFeature::WagonGame;
  CameraInterval additionalBoundsX, additionalBoundsY;
  FIELDS(additionalBoundFeature, additionalBoundsX, additionalBoundsY)
};

// Shows the children of its object while the player is in the place `sceneType`, and sets the camera and the
// light for that place.
class SceneSettings final : public Component, public ISceneChangeObject, public ISceneSettings {
 public:
  SceneType sceneType() const override { return _sceneType; }
  void OnSceneActive(SceneType lastScene) override;
  void OnSceneDisable() override;
  void OnSceneResync() override;

  void SetAdditionalBoundFeature(AdditionalBoundFeature boundFeature) override;
  void ResetAdditionalBounds() override;
  void ApplyCameraSettings() override;

  // ---- the camera's start position
  void SaveCameraRootPosition(const Vector3& position) { _cameraRootPosition = position; }
  void ShiftSettings(const Vector3& shift) { _cameraRootPosition += shift; }

 private:
  void PlaceCamera(ISceneCamera& camera) const;
  void ShowContent(bool shown);

  SETTING(SceneType, _sceneType, SceneType::Default);
  SETTING(std::string, _renderSettingsName);

  // ---- how the camera can move
  SETTING(Vector3, _cameraScenePosition);
  SETTING(int32_t, _fieldOfView, 10);
  SETTING(CameraInterval, _zoom);
  SETTING(float, _zoomDelta, 0.5f);
  SETTING(float, _zoomDeltaTouch, 0.08f);
  SETTING(CameraInterval, _boundPositionX);
  SETTING(CameraInterval, _boundPositionY);
  SETTING(bool, _dynamicBounds, false);
  SETTING(float, _dynamicBoundZoomMultiplicator, 0);
  SETTING(float, _dragGravity, 0);
  SETTING(float, _zoomGravity, 0);
  SETTING(std::vector<AdditionalBounds>, _additionalBoundsSettings);

  // ---- the camera's position: where the player left it in this mode, or the start position
  SETTING(ShopScreenMode, _mode, ShopScreenMode::None);
  // If true, the camera position that OnSceneDisable has saved isn't restored.
  SETTING(bool, _setupCamera, false);
  SETTING(Vector3, _cameraRootPosition);
  SETTING(Vector2, _cameraRotation);
  SETTING(float, _distance, 0);
  // The camera isn't changed if the player comes from one of these places.
  SETTING(std::vector<SceneType>, _ignoreCameraTransactionsScenes);
  bool _savedLastCamera = false;

  LazyInjection<IRenderSettings> _renderSettings;
};

}  // namespace core
