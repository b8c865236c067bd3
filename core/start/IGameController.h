#pragma once

#include "core/start/GameState.h"

namespace core {

// Brings the player into the game, and reconnects when the connection ends.
class IGameController {
 public:
  virtual ~IGameController() = default;

  virtual double sessionTimeMs() const = 0;  // how long the player has been in the game; 0 if he isn't in it
  virtual bool inGame() const = 0;
  virtual GameState lastGameState() const = 0;

  // Call it once, as soon as the main loop runs. The splash screen shows the progress.
  virtual void StartGame() = 0;
};

}  // namespace core
