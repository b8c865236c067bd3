#pragma once

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/towndefence/SiegeForward.h"

namespace towndefence {

// A place where hordes appear. Waves refer to it by the name of its object.
class SpawnView final : public Component {
 public:
  AUTHORED(Transform, focusPoint);  // the place of the bubble that announces a wave
};

}  // namespace towndefence
