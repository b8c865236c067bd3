/*
 * Watches whether the shop's camera still sees the scene. The session tick drives the check: about
 * every quarter of a second a ray goes from the camera along its view. A hit clears the count of
 * misses, and the eighth miss in a row dispatches the trigger for the reset button. The tap comes
 * back through the delegate inside that trigger. `_inResetMode` records whether the button is up,
 * so that the hide trigger isn't sent on each hit.
 */
#include "game/scene/camera/CameraResetManager.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/loop/IHomeThreadHelper.h"
#include "engine/render/Camera.h"
#include "engine/scene/Physics.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

constexpr float CheckInterval = 0.25f;
// 8 misses, each a little over 0.25 s apart, make about 2 s.
constexpr int MissesUntilOffer = 8;
constexpr float SightLength = 1000;

}  // namespace

CameraResetManager::CameraResetManager(CameraManager& cameraManager) : _cameraManager(cameraManager) {
  LazyInjection<IHomeThreadHelper>()->OnSessionTick.Add(this, &CameraResetManager::OnCameraChanged);
}

void CameraResetManager::OnCameraChanged() {
  if (_cameraManager.saveGroup() != CameraSaveGroup::Shop) return CancelCameraResetMode();
  _checkTimer += TheClock().deltaTime();
  if (_checkTimer <= CheckInterval) return;
  _checkTimer = 0;

  const Transform& eye = _cameraManager.MainCamera()->transform();
  if (CastRay({eye.position(), eye.forward()}, SightLength)) {
    _noHitsCounter = 0;
    CancelCameraResetMode();
  } else if (++_noHitsCounter == MissesUntilOffer) {
    // Starts a new count, so the trigger is dispatched again after 8 further misses.
    _noHitsCounter = 0;
    _inResetMode = true;
    CustomLog::LogWarning("Show camera reset option");
    _dispatcher->DispatchCommand(
        gui::ShowCameraResetTrigger{.onResetClick = {this, &CameraResetManager::OnCameraReset}});
  }
}

void CameraResetManager::CancelCameraResetMode() {
  if (std::exchange(_inResetMode, false)) _dispatcher->DispatchCommand(gui::HideCameraResetTrigger());
}

void CameraResetManager::OnCameraReset() {
  if (const Ref<Camera>& camera = _cameraManager.MainCamera())
    CustomLog::LogErrorWithRovlogs(Format(
        "Camera reset called with camera transforms: position {0}, rotation {1}, fov {2}",
        ToJson(camera->transform().position()), ToJson(camera->transform().euler()), camera->fieldOfView()));
  _inResetMode = false;  // the HUD hides the tapped button by itself
  _cameraManager.ResetCameraToDefaults();
}

}  // namespace scene
