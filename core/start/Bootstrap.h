#pragma once

#include "engine/scene/Component.h"

namespace core {

// Stands in the boot scene, the first of all, and starts the game.
class Bootstrap final : public Component {
 protected:
  void Started() override;
};

}  // namespace core
