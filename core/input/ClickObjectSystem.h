#pragma once

#include "engine/scene/Component.h"

namespace core {

// Knows whether the first finger is on the interface.
class ClickObjectSystem final : public Component {
 public:
  bool IsPointerOverSceneObject() const;
};

}  // namespace core
