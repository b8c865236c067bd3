#pragma once

#include <vector>

#include "libs/base/Ref.h"

namespace engine {
class Renderer;
}

namespace scene {

using Renderers = std::vector<Ref<Renderer>>;

// The renderers of one figure or object, for code that lights it or hides it.
class IRenderContainer {
 public:
  virtual ~IRenderContainer() = default;
  virtual const Renderers& renderers() const = 0;
};

}  // namespace scene
