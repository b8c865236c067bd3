#pragma once

#include "core/container/LazyInjection.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace scene {

class CameraManager;

// Notices when the shop's camera has been looking at nothing for two seconds, and has the HUD offer a button
// that takes it home.
class CameraResetManager final : public Tracked {
 public:
  explicit CameraResetManager(CameraManager& cameraManager);

 private:
  void OnCameraChanged();
  void CancelCameraResetMode();
  void OnCameraReset();

  CameraManager& _cameraManager;  // owns this object
  LazyInjection<IRKCommandDispatcher> _dispatcher;
  int _noHitsCounter = 0;
  float _checkTimer = 0;
  bool _inResetMode = false;
};

}  // namespace scene
