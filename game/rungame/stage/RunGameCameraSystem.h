#pragma once

#include "core/container/LazyInjection.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace engine {
class Camera;
}

namespace rungame {

class IRunGameFacadeManager;
class RunGameCameraBehaviour;

// Uses the main camera for the run's scene, and chooses its position.
class RunGameCameraSystem final : public RunGamePassiveSystem {
 public:
  void Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
              const RunGameSettingsTemplate&) override;
  void Clear(RunGameState&) override;

  // Without a party, the camera always shows the waiting car. Without a scene nothing happens.
  void SetCameraToPosition(RunGameCameraPositionName positionName, const RunGameState& state, bool instant);
  bool CameraInTransition() const;

 private:
  void OnPartyChanged();

  LazyInjection<IRunGameFacadeManager> _facade;
  Ref<RunGameState> _state;
  Ref<RunGameCameraBehaviour> _cameraBehaviour;
  Ref<Camera> _camera;
};

}  // namespace rungame
