#pragma once

#include <memory>

struct SDL_Window;

namespace engine {

// What OpenGL draws with on this thread, for as long as it lives.
class GraphicsContext {
 public:
  virtual ~GraphicsContext() = default;
  // The picture is finished.
  virtual void Swap() {}
};

// Both are null when this machine can't do it. With a window SDL knows why.
std::unique_ptr<GraphicsContext> DrawInto(SDL_Window* window);
std::unique_ptr<GraphicsContext> DrawIntoMemory();

}  // namespace engine
