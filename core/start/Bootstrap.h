#pragma once

#include "engine/scene/Component.h"

namespace core {

// Starts the game. This component is in the boot scene, which is loaded first.
class Bootstrap final : public Component {
 protected:
  void Started() override;
};

}  // namespace core
