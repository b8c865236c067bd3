#include "core/input/FPSTargetingSystem.h"

#include "engine/render/FrameRenderer.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

void FPSTargetingSystem::Update(bool hasTouch) {
  double now = TheClock().time();
  if (hasTouch) {
    SwitchTo(FPSMode::FPS_60);
    _lastSwitchTime = now;
  } else if (now - _lastSwitchTime > _delay) {
    SwitchTo(FPSMode::default_);
  }
}

void FPSTargetingSystem::SwitchTo(FPSMode mode) {
  if (_mode == mode) return;
  _mode = mode;
  int& frameRate = TheFrameRenderer().frameRate;
  frameRate = mode == FPSMode::FPS_60 ? 60 : GetDefaultFrameRate();
  CustomLog::LogWarning(Format("switching to _mode:: {0} :: target framerate:: {1}", mode, frameRate));
}

}  // namespace core
