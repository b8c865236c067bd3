#pragma once

#include "engine/scene/Component.h"

namespace core {

// Finds out whether the first finger touches the interface.
class ClickObjectSystem final : public Component {
 public:
  bool IsPointerOverSceneObject() const;
};

}  // namespace core
