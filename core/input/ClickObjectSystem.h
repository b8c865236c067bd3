#pragma once

#include "engine/scene/Component.h"

namespace core {

// Finds out whether the first finger touches an object of the interface or the world.
class ClickObjectSystem final : public Component {
 public:
  bool IsPointerOverSceneObject() const;
};

}  // namespace core
