#pragma once

#include <vector>

namespace engine {

class Camera;
class Renderer;

// All cameras and renderers that are enabled, in the order in which they were.
struct Shown {
  std::vector<Camera*> cameras;
  std::vector<Renderer*> renderers;

  // The one through which the player sees the world; null while it rests.
  const Camera* worldCamera() const;
};

Shown& TheShown();

}  // namespace engine
