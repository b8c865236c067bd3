#pragma once

#include <string>

#include "libs/base/OrderedMap.h"
#include "libs/base/Ref.h"

namespace engine {
class Transform;
}

namespace goals {

// A window with controls to which the tutorial can point. GetElements returns these controls by name.
class ITutorialElementsWrapper {
 public:
  using Elements = OrderedMap<std::string, Ref<Transform>>;
  virtual Elements GetElements() const = 0;

 protected:
  ~ITutorialElementsWrapper() = default;
};

}  // namespace goals
