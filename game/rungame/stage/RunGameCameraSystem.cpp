/*
 * Picks the place of the main camera and hands that choice to a behaviour found under the run's
 * root. Create has to run first, because it stores the state that a later party change reads.
 * Create and party changes both go through SetCameraToPosition, which may replace the position
 * asked for.
 */
#include "game/rungame/stage/RunGameCameraSystem.h"

#include "engine/render/Camera.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/stage/RunGameCameraBehaviour.h"
#include "game/scene/camera/CameraManager.h"

namespace rungame {

using enum RunGameCameraPositionName;

void RunGameCameraSystem::Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
                                 const RunGameSettingsTemplate&) {
  _state = &state;
  _camera = scene::CameraManager::instance()->MainCamera();
  _cameraBehaviour = state.root->object().GetInChildren<RunGameCameraBehaviour>();
  _facade->partyChanged.AddListener(this, &RunGameCameraSystem::OnPartyChanged,
                                    TavrekEventListenerStrategy::Persistent);
  SetCameraToPosition(Travel, state, true);
}

// Moves the main camera back to its usual place.
void RunGameCameraSystem::Clear(RunGameState&) {
  _facade->partyChanged.RemoveListener(this, &RunGameCameraSystem::OnPartyChanged);
  // The member is emptied before the release, so from here on SetCameraToPosition returns early
  // and CameraInTransition gives false.
  if (Ref<RunGameCameraBehaviour> behaviour = std::exchange(_cameraBehaviour, nullptr)) behaviour->Release();
  if (!_camera) return;
  _camera->transform().SetLocalPosition({});
  _camera->transform().SetLocalRotation({});
}

void RunGameCameraSystem::SetCameraToPosition(RunGameCameraPositionName positionName,
                                              const RunGameState& state, bool instant) {
  if (!_cameraBehaviour) return;
  const bool waits = !_facade->hasActiveRun();
  _cameraBehaviour->SetCarWait(waits);
  // A missing run wins over any position asked for. In fast travel mode, Travel turns into
  // FastTravel when instant and RunOver when not; other positions pass unchanged.
  if (waits)
    positionName = Wait;
  else if (positionName == Travel && state.fastTravelMode)
    positionName = instant ? FastTravel : RunOver;
  _cameraBehaviour->SetCameraToPosition(positionName, _camera, instant);
}

bool RunGameCameraSystem::CameraInTransition() const {
  return _cameraBehaviour && _cameraBehaviour->InTransition();
}

void RunGameCameraSystem::OnPartyChanged() {
  if (!_facade->isInBattle()) SetCameraToPosition(Travel, *_state, false);
}

}  // namespace rungame
