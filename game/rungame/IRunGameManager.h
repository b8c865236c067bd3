#pragma once

#include "libs/base/Enums.h"

namespace rungame {

// Whether the player watches.
ENUM(GameVisualMode, int32_t, LogicOnly = 0, Visible)

// Plays the run on this device.
class IRunGameManager {
 public:
  virtual ~IRunGameManager() = default;
  virtual void StartGame(GameVisualMode mode) = 0;
  virtual void Exit() = 0;  // closes its screen
};

}  // namespace rungame
