#pragma once

#include <memory>

struct SDL_Window;

namespace engine {

// An OpenGL context, which is current on this thread until the object is destroyed.
class GraphicsContext {
 public:
  virtual ~GraphicsContext() = default;
  // Shows the finished picture.
  virtual void Swap() {}
};

// Both return null when this machine can't draw this way. For a window SDL_GetError() gives the reason.
std::unique_ptr<GraphicsContext> DrawInto(SDL_Window* window);
std::unique_ptr<GraphicsContext> DrawIntoMemory();

}  // namespace engine
