#pragma once

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/towndefence/SiegeForward.h"

namespace towndefence {

// A place where hordes appear. Waves refer to it by the name of its object.
class SpawnView final : public Component {
 public:
  AUTHORED(Transform, focusPoint);  // where the bubble of a wave is shown, and the camera looks
};

}  // namespace towndefence
