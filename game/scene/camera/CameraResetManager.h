#pragma once

#include "core/container/LazyInjection.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace scene {

class CameraManager;

// When the shop's camera has looked into empty space for two seconds, the HUD gets a button that moves the
// camera back into the shop.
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
