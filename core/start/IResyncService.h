#pragma once

namespace core {

// Clears the screen while the client connects, and then shows the game again.
class IResyncService {
 public:
  virtual ~IResyncService() = default;
  // Leaves the scene and closes windows, bubbles and tooltips.
  virtual void Reset() = 0;
  // Goes to the first scene of the game.
  virtual void Load() = 0;
};

}  // namespace core
