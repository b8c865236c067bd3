#pragma once

#include "core/container/LazyInjection.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace engine {
class Camera;
}

namespace rungame {

class IRunGameFacadeManager;
class RunGameCameraBehaviour;

// Chooses the position of the main camera while the run's scene is shown.
class RunGameCameraSystem final : public RunGamePassiveSystem {
 public:
  void Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
              const RunGameSettingsTemplate&) override;
  void Clear(RunGameState&) override;

  // Without heroes in the team, the camera goes to `Wait` instead. While the run is hidden, does nothing.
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
