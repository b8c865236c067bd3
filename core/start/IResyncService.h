#pragma once

namespace core {

// Clears the screen for a new connection, and shows the game again.
class IResyncService {
 public:
  virtual ~IResyncService() = default;
  // Leaves the scene and closes windows, bubbles and tooltips.
  virtual void Reset() = 0;
  // Goes to the scene that the game begins with.
  virtual void Load() = 0;
};

}  // namespace core
