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

// These functions return null if they can't create an OpenGL 3.3 context. After DrawInto, SDL_GetError()
// gives the reason.
std::unique_ptr<GraphicsContext> DrawInto(SDL_Window* window);
std::unique_ptr<GraphicsContext> DrawIntoMemory();

}  // namespace engine
