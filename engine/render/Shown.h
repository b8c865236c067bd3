#pragma once

#include <vector>

namespace engine {

class Camera;
class Renderer;

// What works at the moment, in the order it began to.
struct Shown {
  std::vector<Camera*> cameras;
  std::vector<Renderer*> renderers;
};

Shown& TheShown();

}  // namespace engine
