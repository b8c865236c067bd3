#pragma once

#include "libs/base/Enums.h"

namespace core {

// Lets the game move smoothly while the player touches the screen, and spares the battery otherwise.
class FPSTargetingSystem final {
 public:
  MEMBER_ENUM(FPSMode, int32_t, default_, FPS_60)
  static constexpr float DefaultDelay = 1;

  // Call it once a frame.
  void Update(bool hasTouch);
  void SwitchTo(FPSMode mode);
  // For how many seconds after the last touch the game still moves smoothly.
  void SetSwitchDelay(float delay) { _delay = delay; }
  static int GetDefaultFrameRate() { return -1; }  // whatever the device likes

 private:
  double _lastSwitchTime = 0;
  float _delay = DefaultDelay;
  FPSMode _mode = FPSMode::default_;
};

}  // namespace core
