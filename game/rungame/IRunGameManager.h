#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace rungame {

class RunGameTimerComponent;

// Whether the player watches.
ENUM(GameVisualMode, int32_t, LogicOnly = 0, Visible)

// Plays the run on this device.
class IRunGameManager {
 public:
  virtual ~IRunGameManager() = default;
  virtual void StartGame(GameVisualMode mode) = 0;
  virtual void Exit() = 0;  // closes its screen
  // None unless it runs.
  virtual Ref<RunGameTimerComponent> GetAbilityCoolDownTimer(uint32_t uid) const = 0;
};

}  // namespace rungame
