#pragma once

#include <cstdint>
#include <vector>

union SDL_Event;
struct SDL_TouchFingerEvent;
struct SDL_Window;

namespace engine {

// Passes the touch, mouse and key events of a window on to the game's input.
class WindowInput {
 public:
  void Take(const SDL_Event& event, SDL_Window* window);
  // Call this when the window loses the focus, because the system may never report that the fingers were
  // lifted.
  void CancelFingers();

 private:
  void TakeFinger(const SDL_TouchFingerEvent& event);

  // The fingers on the screen. The index is the game's number for a finger; a new finger gets the lowest free
  // number. The value is the system's number for the finger plus 1, or 0 if the index is free.
  std::vector<int64_t> _fingers;
};

}  // namespace engine
