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

// Owns the cameras of the 3D world. Other code moves and locks the player's camera through this class. There
// is one manager, in the scene that stays for the whole run:
//
//   CameraManager::instance()->MoveToPoint({shelf.x, shelf.z});
//
// The camera hangs on a rig of three levels: the root lies on the floor and has the yaw, the next has the
// pitch, the last the distance. The distance is negative: -30 is nearer than -60. Points are x and z on the
// floor; rotations are pitch and yaw in degrees.
class CameraManager final : public Component, public ISceneCamera {
 public:
  CameraManager();
  ~CameraManager() override;

  static Ref<CameraManager> instance();  // empty if that scene isn't loaded
  // The camera's position in each mode of the screen. Saved positions last until the program ends.
  static CameraModeSettings& settings();

  Event<> onCameraChangeTransform;  // by drags, turns, flights
  Event<> onCameraFromBubbleEnd;

  const Ref<Camera>& MainCamera() const { return _camera; }
  const Ref<Camera>& UICamera() const { return _uiCamera; }
  const Ref<CameraControll>& cameraControll() const { return _cameraControl; }
  const Ref<UIPreviewCamera>& uIPreview() const { return _uIPreview; }
  const Ref<PhotoCamera>& photoCamera() const { return _photoCamera; }
  const Ref<ImageEffects>& imgEffects() const { return _imageEffects; }  // unused

  // ---- the point that the camera looks at, and its distance from there: 0 is nearest, 1 farthest
  Vector3 centerCameraTransform() const;
  Vector3 centerCameraTransformWorld() const;
  float distancePercent() const;

  // ---- locks, and saving the position
  void ChangeCameraState(CameraStateFlag flag, bool state);
  const CameraStateController& state() const { return _cameraStateController; }
  CameraSaveGroup saveGroup() const { return _saveGroup; }
  void SetSaveGroup(CameraSaveGroup group) { _saveGroup = group; }
  // Like SetSaveGroup, but also saves the position when the player's own shop is left.
  void ChangeCameraSaveGroup(CameraSaveGroup group);
  // Most modes only tilt the camera. Does nothing until the camera is back from a customer. Ignores
  // `immediately`.
  void ChangeScreenMode(ShopScreenMode mode, bool immediately = false);

  // ---- moves
  void MoveToPoint(Vector2 point);
  void MoveToPoint(Vector2 point, float moveDuration);
  void TeleportToPoint(Vector2 point);
  void RotateToPoint(Vector2 point);  // y is the yaw
  void RotateToWindow();
  void SaveCurrentCamera();
  void MoveToLastSaveCamera(ShopScreenMode mode);  // to the position that was saved last
  // Flies to a customer. Fingers don't move the camera until AnimateFlowFromBubble has brought it back.
  void AnimateFlowToBubble(const Ref<SceneObject>& bubble, bool forceNotSavingStartPosition = false);
  void AnimateFlowFromBubble();  // back to the position saved last
  // The clip that presents a building moves the camera until StopAnimation.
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
  // Limits the camera to where the shop is built.
  void SetDynamicBoundSettings(const std::optional<CameraInterval>& boundX,
                               const std::optional<CameraInterval>& boundY);
  void SetAdditionalBoundsSettings(const std::optional<CameraInterval>& boundX,
                                   const std::optional<CameraInterval>& boundY) override;
  void SetFieldOfView(int32_t degrees) override;

  void ReInitImageEffects() override;

  // ---- for developers: they act on `stateToUse`, and answer in the log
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
