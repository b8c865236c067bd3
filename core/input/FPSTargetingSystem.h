#pragma once

#include "libs/base/Enums.h"

namespace core {

// Raises the frame rate while the player touches the screen, and saves battery at all other times.
class FPSTargetingSystem final {
 public:
  MEMBER_ENUM(FPSMode, int32_t, default_, FPS_60)
  static constexpr float DefaultDelay = 1;

  // Call it in each frame.
  void Update(bool hasTouch);
  void SwitchTo(FPSMode mode);
  // Sets for how many seconds after the last touch the frame rate stays high.
  void SetSwitchDelay(float delay) { _delay = delay; }
  static int GetDefaultFrameRate() { return -1; }  // the device decides

 private:
  double _lastSwitchTime = 0;
  float _delay = DefaultDelay;
  FPSMode _mode = FPSMode::default_;
};

}  // namespace core
