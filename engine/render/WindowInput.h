#pragma once

#include <cstdint>
#include <vector>

union SDL_Event;
struct SDL_TouchFingerEvent;
struct SDL_Window;

namespace engine {

// Tells the game's input what fingers, mouse and keys do in a window.
class WindowInput {
 public:
  void Take(const SDL_Event& event, SDL_Window* window);
  // The window lost the focus: nobody may ever tell that the fingers were lifted.
  void CancelFingers();

 private:
  void TakeFinger(const SDL_TouchFingerEvent& event);

  // The system numbers fingers as it likes, the game from 0 on, the lowest free number first. The index is
  // the game's number, the value the system's plus 1; 0 is free.
  std::vector<int64_t> _fingers;
};

}  // namespace engine
