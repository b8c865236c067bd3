#pragma once

#include <vector>

#include "libs/base/Ref.h"

namespace engine {
class Renderer;
}

namespace scene {

using Renderers = std::vector<Ref<Renderer>>;

// All that is drawn of one figure or thing, for those who light it or hide it.
class IRenderContainer {
 public:
  virtual ~IRenderContainer() = default;
  virtual const Renderers& renderers() const = 0;
};

}  // namespace scene
