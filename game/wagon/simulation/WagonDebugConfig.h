#pragma once

#include "engine/assets/Assets.h"
#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"

namespace wagon {

// While the player's figure walks to a piece of furniture, the player can tap another piece. The figure goes
// there when it has used the first piece. With `interrupt_on_second_click`, a second tap on the other piece
// makes the figure go there immediately.
ENUM(PathInputStrategy, int32_t, no_interruption = 0, interrupt_on_second_click)

struct WagonDebugConfig : SettingsAsset {
  PathInputStrategy path_input = PathInputStrategy::no_interruption;
  FIELDS(path_input)

  static const WagonDebugConfig& LoadFromResources() {
    return *FindAsset<WagonDebugConfig>("WagonGame/config");
  }
};

}  // namespace wagon
