#pragma once

#include <memory>

#include "core/container/LazyInjection.h"
#include "core/scenes/ISceneCamera.h"
#include "engine/scene/Component.h"
#include "game/scene/camera/CameraStateController.h"

namespace core {
class ILocalUserSettings;
class ISceneController;
}  // namespace core
namespace engine {
class Camera;
struct Clip;
}  // namespace engine
namespace shop {
class IShopStateManager;
}

namespace scene {

class CameraControll;
class CameraMover;
class CameraResetManager;
class ImageEffects;
class PhotoCamera;
class UIPreviewCamera;
struct CameraModeSettings;

// Owns the cameras of the 3D world. Other code moves and locks the player's camera through this class:
//
//   CameraManager::instance()->MoveToPoint({shelf.x, shelf.z});
//
// The camera hangs on a rig of three levels. The root lies on the floor and has the yaw, the second level has
// the pitch, the third has the distance. The distance is negative: -30 is nearer than -60. Points are x and z
// on the floor; rotations are pitch and yaw in degrees.
class CameraManager final : public Component, public ISceneCamera {
 public:
  CameraManager();
  ~CameraManager() override;

  static Ref<CameraManager> instance();  // empty if the scene with the cameras isn't loaded
  // The camera's position in each ShopScreenMode. Changes aren't stored on the device.
  static CameraModeSettings& settings();

  Event<> onCameraChangeTransform;  // raised by drags, turns and animated moves, not by zooms
  Event<> onCameraFromBubbleEnd;

  const Ref<Camera>& MainCamera() const { return _camera; }
  const Ref<Camera>& UICamera() const { return _uiCamera; }
  const Ref<CameraControll>& cameraControll() const { return _cameraControl; }
  const Ref<UIPreviewCamera>& uIPreview() const { return _uIPreview; }
  const Ref<PhotoCamera>& photoCamera() const { return _photoCamera; }
  const Ref<ImageEffects>& imgEffects() const { return _imageEffects; }

  // ---- the point that the camera looks at; distancePercent is 0 if the camera is nearest, 1 if farthest
  Vector3 centerCameraTransform() const;
  Vector3 centerCameraTransformWorld() const;
  float distancePercent() const;

  // ---- locks, and saving the position
  void ChangeCameraState(CameraStateFlag flag, bool state);
  const CameraStateController& state() const { return _cameraStateController; }
  CameraSaveGroup saveGroup() const { return _saveGroup; }
  void SetSaveGroup(CameraSaveGroup group) { _saveGroup = group; }
  // Also stores the camera's position on the device if the player is leaving his own shop.
  void ChangeCameraSaveGroup(CameraSaveGroup group);
  // Tilts the camera as the mode's settings say. The mode `Expand` also moves the camera. Does nothing while
  // the camera shows a customer or moves back from him. `immediately` is ignored.
  void ChangeScreenMode(ShopScreenMode mode, bool immediately = false);

  // ---- moves
  void MoveToPoint(Vector2 point);
  void MoveToPoint(Vector2 point, float moveDuration);
  void TeleportToPoint(Vector2 point);
  void RotateToPoint(Vector2 point);  // `point.y` is the yaw
  void RotateToWindow();
  void SaveCurrentCamera();
  // Moves back to the position that SaveCurrentCamera has saved, but with the pitch of `mode`.
  void MoveToLastSaveCamera(ShopScreenMode mode);
  // Moves the camera to a customer. The player can't move it until AnimateFlowFromBubble has brought it back.
  void AnimateFlowToBubble(const Ref<SceneObject>& bubble, bool forceNotSavingStartPosition = false);
  // Moves the camera back from the customer.
  void AnimateFlowFromBubble();
  // Lets a clip that presents a building move the camera until StopAnimation is called.
  void PlayAnimation(const Ref<SceneObject>& buildingView, const Clip& cameraAnimation);
  void StopAnimation();
  // While `isTouchable` is false, fingers neither move the camera nor touch the world.
  void SetTouchable(bool isTouchable);

  // ---- setting and saving the position
  void SetStartCamera(const Vector3& position, Vector2 rotation, float distance) override;
  void SetCameraDistance(float distance);
  void ResetCameraToDefaults();
  void SetSavedCamera(ShopScreenMode mode) override;
  bool SaveCurrentCameraOnMode(ShopScreenMode mode) override;
  bool TryLoadUserSavedPosition() override;
  void SaveCameraDataLocally() override;

  // ---- limits for moving the camera by hand
  void SetCameraSceneAnchor(const Vector3& position) override;
  void SetZoomSettings(const CameraInterval& zoom, float zoomDelta, float zoomDeltaTouch) override;
  void SetBoundSettings(const CameraInterval& boundX, const CameraInterval& boundY, bool hasDynamicBound,
                        float dynamicBoundZoomMultiplicator, float dragGravity, float zoomGravity) override;
  // Limits the camera to the area of the shop.
  void SetDynamicBoundSettings(const std::optional<CameraInterval>& boundX,
                               const std::optional<CameraInterval>& boundY);
  void SetAdditionalBoundsSettings(const std::optional<CameraInterval>& boundX,
                                   const std::optional<CameraInterval>& boundY) override;
  void SetFieldOfView(int32_t degrees) override;

  void ReInitImageEffects() override;

  // ---- for developers: act on the flag `stateToUse`, and write answers to the log
  SETTING(CameraStateFlag, stateToUse, CameraStateFlag::Locked);
  void SetFlag() { _cameraStateController.SetFlag(stateToUse); }
  void UnsetFlag() { _cameraStateController.UnsetFlag(stateToUse); }
  void ToogleFlag() { _cameraStateController.ToogleFlag(stateToUse); }
  void HasFlag() const;
  void IsInState() const;

 protected:
  void Created() override;
  void Started() override;

 private:
  void OnStateChanged(CameraStateFlag state);
  void CameraChangeInvoke() { onCameraChangeTransform.Raise(); }
  void UnlockMoveFromBubble();
  void SaveCameraDataLocallyInternal();
  bool isNeighbor() const;

  AUTHORED(Transform, _cameraSceneAnchor);
  AUTHORED(Camera, _camera);
  AUTHORED(CameraMover, _cameraMover);
  AUTHORED(CameraControll, _cameraControl);
  AUTHORED(Camera, _uiCamera);
  AUTHORED(UIPreviewCamera, _uIPreview);
  AUTHORED(PhotoCamera, _photoCamera);
  AUTHORED(ImageEffects, _imageEffects);

  CameraSaveGroup _saveGroup = CameraSaveGroup::None;
  CameraStateController _cameraStateController;
  Subscription _returnFromBubble;
  std::unique_ptr<CameraResetManager> _cameraResetManager;

  LazyInjection<ILocalUserSettings> _localUserSettings;
  LazyInjection<ISceneController> _sceneController;
  LazyInjection<shop::IShopStateManager> _shopStateManager;
};

}  // namespace scene
