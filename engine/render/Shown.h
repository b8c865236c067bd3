#pragma once

#include <vector>

namespace engine {

class Camera;
class Renderer;

// What works at the moment, in the order it began to.
struct Shown {
  std::vector<Camera*> cameras;
  std::vector<Renderer*> renderers;

  // The one through which the player sees the world; null while it rests.
  const Camera* worldCamera() const;
};

Shown& TheShown();

}  // namespace engine
