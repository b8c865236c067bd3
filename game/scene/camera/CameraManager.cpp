/*
 * Steers the player's camera by passing requests on to two components: CameraMover makes jumps and
 * animated moves, CameraControll handles moves by hand and their limits. From Started on, the
 * changes that both report come out as one event, onCameraChangeTransform. Flags in the state
 * controller decide whether the player is locked out: showing a customer sets PlayingAnimation,
 * and the end of the move back clears it. The presets for each ShopScreenMode are shared and
 * writable, and the shop's view also goes to the local user settings, but never while the player
 * visits a neighbor.
 */
#include "game/scene/camera/CameraManager.h"

#include "core/application/IApplicationStatusService.h"
#include "core/scenes/ISceneController.h"
#include "core/settings/ILocalUserSettings.h"
#include "engine/input/Raycasters.h"
#include "engine/render/Camera.h"
#include "game/scene/camera/CameraControll.h"
#include "game/scene/camera/CameraModeSettings.h"
#include "game/scene/camera/CameraMover.h"
#include "game/scene/camera/CameraResetManager.h"
#include "game/scene/render/effects/ImageEffects.h"
#include "game/shop/IShopStateManager.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

struct TheCameraManager {
  Ref<CameraManager> instance;
};

// Loads the presets on first use. Without the settings file the list stays empty, so lookups give
// null and the callers below skip their move.
struct Presets {
  Presets() {
    if (auto file = FindAsset<CameraModeSettings>("Settings/CameraModeSettings"))
      settings.screenModes = file->screenModes;
    // Copies the preset by value, because SaveCurrentCameraOnMode later overwrites the one in
    // `settings`. ResetCameraToDefaults needs the untouched numbers.
    if (const ScreenMode* shop = settings.Find(ShopScreenMode::Shop)) defaultScreenMode = *shop;
  }
  CameraModeSettings settings;
  std::optional<ScreenMode> defaultScreenMode;  // the shop's preset as it is in the settings file
};

// Points into the shared list, so writing through the result changes the preset for all later
// users. Null if the mode has no preset.
ScreenMode* PresetOf(ShopScreenMode mode) { return CameraManager::settings().Find(mode); }

void Trace(std::string_view operation, const SavedCameraSettings& stand) {
  CustomLog::LogDebug(Format("{0} SHOP_CAMERA_SETTINGS position {1} rotation {2} distance {3}", operation,
                             ToJson(stand.position), ToJson(stand.rotation), stand.distance));
}

}  // namespace

// The constructor and destructor are defined here because the header only declares
// CameraResetManager, and a unique_ptr needs the complete type to delete it.
CameraManager::CameraManager() = default;
CameraManager::~CameraManager() = default;

Ref<CameraManager> CameraManager::instance() { return ResettableSingleton<TheCameraManager>().instance; }
CameraModeSettings& CameraManager::settings() { return ResettableSingleton<Presets>().settings; }

void CameraManager::Created() {
  ResettableSingleton<TheCameraManager>().instance = this;
  // Clears only the bit of the layer "Preview", so the main camera skips objects on it and still
  // draws its other layers. For example, the mask 1111 without the layer bit 0100 becomes 1011.
  _camera->SetCullingMask(_camera->cullingMask() & ~SceneObject::LayerMaskOf("Preview"));
  _cameraStateController.onSateChanged.Add(this, &CameraManager::OnStateChanged);
  LazyInjection<IApplicationStatusService>()->OnApplicationSaveTempDataEvent.Add(
      this, &CameraManager::SaveCameraDataLocally);
}

void CameraManager::Started() {
  _cameraControl->onCameraChange.Add(this, &CameraManager::CameraChangeInvoke);
  _cameraMover->onCameraMoveUpdate.Add(this, &CameraManager::CameraChangeInvoke);
  _cameraResetManager = std::make_unique<CameraResetManager>(*this);
}

// Relative to the root's parent, the same frame in which CameraMover::SetToStand writes the
// position. The world position differs from it as soon as the parent is moved.
Vector3 CameraManager::centerCameraTransform() const {
  return _cameraControl->cameraRootTransform()->localPosition();
}
Vector3 CameraManager::centerCameraTransformWorld() const {
  return _cameraControl->cameraRootTransform()->position();
}
float CameraManager::distancePercent() const { return _cameraControl->distancePercent(); }

// Without a shop state manager, the shop counts as the player's own.
bool CameraManager::isNeighbor() const { return _shopStateManager && _shopStateManager->isNeighbor(); }

// ---- locks, and saving the position

void CameraManager::ChangeCameraState(CameraStateFlag flag, bool state) {
  // None names no flag, so it is logged as an error and the state stays as it is.
  if (flag == CameraStateFlag::None) return CustomLog::LogError(Format("do not use {0} state", flag));
  if (state)
    _cameraStateController.SetFlag(flag);
  else
    _cameraStateController.UnsetFlag(flag);
}

// Works out the lock from the whole state and not from the flag that changed. If Locked and
// PlayingAnimation are both set and the animation ends, the camera stays locked until Locked is
// cleared too.
void CameraManager::OnStateChanged(CameraStateFlag) {
  _cameraControl->SetLocked(state().HasFlag(CameraStateFlag::Locked) ||
                            state().HasFlag(CameraStateFlag::PlayingAnimation));
}

void CameraManager::ChangeCameraSaveGroup(CameraSaveGroup group) {
  // The exchange stores the new group even if nothing is saved afterwards. Shop to None counts as
  // leaving, Shop to Shop doesn't.
  bool leavesShop =
      std::exchange(_saveGroup, group) == CameraSaveGroup::Shop && group != CameraSaveGroup::Shop;
  // Calls the internal method directly, because `_saveGroup` already holds the new group and the
  // check in SaveCameraDataLocally would refuse to save.
  if (leavesShop && _sceneController->ActiveScene() == SceneType::shopScene && !isNeighbor())
    SaveCameraDataLocallyInternal();
}

void CameraManager::ChangeScreenMode(ShopScreenMode mode, bool) {
  // Returning before the mover is called also keeps its record of the current mode, which
  // GetCameraSettings relies on during a close-up.
  if (state().HasFlag(CameraStateFlag::PlayingAnimation)) return;
  if (const ScreenMode* preset = PresetOf(mode)) _cameraMover->MoveToScreenMode(*preset);
}

void CameraManager::HasFlag() const { CustomLog::LogWarning(Format("{0}", state().HasFlag(stateToUse))); }
void CameraManager::IsInState() const { CustomLog::LogWarning(Format("{0}", state().IsInState(stateToUse))); }

// ---- moves

void CameraManager::MoveToPoint(Vector2 point) { _cameraMover->MoveToPoint(point); }
void CameraManager::MoveToPoint(Vector2 point, float moveDuration) {
  _cameraMover->MoveToPoint(point, moveDuration);
}
void CameraManager::TeleportToPoint(Vector2 point) { _cameraMover->TeleportToPoint(point); }
void CameraManager::RotateToPoint(Vector2 point) { _cameraMover->RotateToPoint(point); }

void CameraManager::RotateToWindow() {
  if (const ScreenMode* preset = PresetOf(ShopScreenMode::Window)) _cameraMover->RotateToWindow(*preset);
}

void CameraManager::SaveCurrentCamera() { _cameraMover->SaveCurrentCamera(); }
void CameraManager::MoveToLastSaveCamera(ShopScreenMode mode) {
  _cameraMover->MoveFromLastPosition(PresetOf(mode));
}

void CameraManager::AnimateFlowToBubble(const Ref<SceneObject>& bubble, bool forceNotSavingStartPosition) {
  Vector3 place = bubble->transform().position();
  // Must be read before the flag is set below. If the camera already shows a customer, or is on
  // its way back from one, its present view must not replace the saved start position: going from
  // customer A straight to customer B still leads back to the view before A.
  bool wasFlying = state().HasFlag(CameraStateFlag::PlayingAnimation);
  _returnFromBubble = {};  // an earlier move back from a customer must no longer unlock the camera
  _cameraStateController.SetFlag(CameraStateFlag::PlayingAnimation);
  _cameraMover->MoveToCustomer(PresetOf(ShopScreenMode::Customer), place,
                               !forceNotSavingStartPosition && !wasFlying);
}

void CameraManager::AnimateFlowFromBubble() {
  // The listener is added first, because a move without duration ends inside the call.
  _returnFromBubble = _cameraMover->onCameraMoveComplete.Add([this] { UnlockMoveFromBubble(); });
  const ScreenMode* preset = PresetOf(ShopScreenMode::Shop);
  _cameraMover->MoveFromCustomer(preset);
  // Without a preset the mover starts no move, so no completion would arrive and the player would
  // stay locked out.
  if (!preset) UnlockMoveFromBubble();
}

void CameraManager::UnlockMoveFromBubble() {
  // Drops the listener first, because the mover raises the same event for later moves too, and
  // each would unlock the camera and report the end of the bubble again.
  _returnFromBubble = {};
  // Cleared before the event is raised, so that listeners already find the flag gone and can, for
  // instance, change the screen mode.
  _cameraStateController.UnsetFlag(CameraStateFlag::PlayingAnimation);
  onCameraFromBubbleEnd.Raise();
}

void CameraManager::PlayAnimation(const Ref<SceneObject>& buildingView, const Clip& cameraAnimation) {
  _cameraControl->PlayAnimation(buildingView, cameraAnimation);
}
void CameraManager::StopAnimation() { _cameraControl->StopAnimation(); }

void CameraManager::SetTouchable(bool isTouchable) {
  _cameraControl->SetEnabled(isTouchable);
  // Needs a PhysicsRaycaster3D on the main camera's object.
  _camera->object().Get<PhysicsRaycaster3D>()->SetEnabled(isTouchable);
}

// ---- setting and saving the position

void CameraManager::SetStartCamera(const Vector3& position, Vector2 rotation, float distance) {
  // A jump to a start position ends any close-up. The flag goes first, so listeners that the jump
  // calls already see the new state.
  _cameraStateController.UnsetFlag(CameraStateFlag::PlayingAnimation);
  _cameraMover->SetToStand(position, rotation, distance);
}

void CameraManager::SetCameraDistance(float distance) {
  _cameraStateController.UnsetFlag(CameraStateFlag::PlayingAnimation);
  _cameraMover->SetCameraDistance(distance);
}

void CameraManager::ResetCameraToDefaults() {
  // Uses the copy made at loading, not the preset that may since have been overwritten with the
  // player's own view.
  const std::optional<ScreenMode>& preset = ResettableSingleton<Presets>().defaultScreenMode;
  if (!preset) return;
  // Called for its record of the mode: the mover then knows that it is in the shop again. Tweens
  // that it starts here are stopped at once by the jump in the next line.
  _cameraMover->MoveToScreenMode(*preset);
  SetStartCamera(preset->position, preset->rotation, preset->distance);
}

void CameraManager::SetSavedCamera(ShopScreenMode mode) {
  const ScreenMode* preset = PresetOf(mode);
  if (!preset) return;
  _cameraMover->SetToStand(preset->position, preset->rotation, preset->distance);
  // The mover's own event reaches our listeners only after Started has linked it; this call
  // reaches them before that as well.
  CameraChangeInvoke();
}

bool CameraManager::SaveCurrentCameraOnMode(ShopScreenMode mode) {
  ScreenMode* preset = PresetOf(mode);
  const bool isVisit = mode == ShopScreenMode::Shop && isNeighbor();
  // The order matters, because the mover's call already writes into the preset. On a visit to a
  // neighbor it must not be reached, or the neighbor's view would replace the player's own.
  if (isVisit || !preset || !_cameraMover->SaveCurrentCamera(*preset)) return false;
  // Other save groups change the preset in memory only.
  if (mode == ShopScreenMode::Shop && _saveGroup == CameraSaveGroup::Shop) {
    SavedCameraSettings stand = _cameraMover->GetCameraSettings(*preset);
    _localUserSettings->cameraSettings.SetValue(stand);
    Trace("SaveCurrentCameraOnMode", stand);
  }
  return true;
}

bool CameraManager::TryLoadUserSavedPosition() {
  std::optional<SavedCameraSettings> stand = _localUserSettings->cameraSettings.value();
  // The camera hasn't been touched yet, so the caller can still choose another start.
  if (!stand) return false;
  Trace("TryLoadUserSavedPosition", *stand);
  SetStartCamera(stand->position, stand->rotation, stand->distance);
  // Has to come after the jump, which would otherwise overwrite the clamped position.
  _cameraControl->ClampStartPositionToSceneBounds();
  return true;
}

void CameraManager::SaveCameraDataLocally() {
  if (_saveGroup == CameraSaveGroup::Shop && !isNeighbor()) SaveCameraDataLocallyInternal();
}

void CameraManager::SaveCameraDataLocallyInternal() {
  const ScreenMode* preset = PresetOf(ShopScreenMode::Shop);
  // Keeps the stored position as it was if there is no camera control or no shop preset to take
  // the pitch from.
  if (!_cameraControl || !preset) return;
  // During a close-up or the way back, this gives the view from before the customer, so the next
  // start doesn't begin at a customer.
  SavedCameraSettings stand = _cameraMover->GetCameraSettings(*preset);
  _localUserSettings->cameraSettings.SetValue(stand);
  Trace("SaveCameraDataLocallyInternal", stand);
  _localUserSettings->cameraSettings.Save();
}

// ---- limits for moving the camera by hand

void CameraManager::SetCameraSceneAnchor(const Vector3& position) {
  _cameraSceneAnchor->SetPosition(position);
}

void CameraManager::SetZoomSettings(const CameraInterval& zoom, float zoomDelta, float zoomDeltaTouch) {
  _cameraControl->SetZoom(zoom);
  _cameraControl->zoomDelta = zoomDelta;
  _cameraControl->zoomDeltaTouch = zoomDeltaTouch;
}

void CameraManager::SetBoundSettings(const CameraInterval& boundX, const CameraInterval& boundY,
                                     bool hasDynamicBound, float dynamicBoundZoomMultiplicator,
                                     float dragGravity, float zoomGravity) {
  _cameraControl->SetBoundSettings(boundX, boundY, hasDynamicBound, dynamicBoundZoomMultiplicator,
                                   dragGravity, zoomGravity);
}

void CameraManager::SetDynamicBoundSettings(const std::optional<CameraInterval>& boundX,
                                            const std::optional<CameraInterval>& boundY) {
  _cameraControl->SetDynamicBoundSettings(boundX, boundY);
}

void CameraManager::SetAdditionalBoundsSettings(const std::optional<CameraInterval>& boundX,
                                                const std::optional<CameraInterval>& boundY) {
  _cameraControl->SetAdditionalBoundsSettings(boundX, boundY);
}

void CameraManager::SetFieldOfView(int32_t degrees) { _camera->SetFieldOfView(float(degrees)); }

void CameraManager::ReInitImageEffects() { _imageEffects->Initialize(true); }

}  // namespace scene
