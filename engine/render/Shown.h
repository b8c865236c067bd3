#pragma once

#include <vector>

namespace engine {

class Camera;
class Renderer;

// All enabled cameras and renderers, in the order in which they were enabled.
struct Shown {
  std::vector<Camera*> cameras;
  std::vector<Renderer*> renderers;

  // The camera through which the player sees the world. Null while no such camera is enabled.
  const Camera* worldCamera() const;
};

Shown& TheShown();

}  // namespace engine
