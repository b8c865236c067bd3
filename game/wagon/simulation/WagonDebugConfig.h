#pragma once

#include "engine/assets/Assets.h"
#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"

namespace wagon {

// While the player's figure walks to a piece of furniture, a tap on another piece sends it there afterwards.
// With `interrupt_on_second_click`, a second tap on that piece sends it there immediately.
ENUM(PathInputStrategy, int32_t, no_interruption = 0, interrupt_on_second_click)

struct WagonDebugConfig : SettingsAsset {
  PathInputStrategy path_input = PathInputStrategy::no_interruption;
  FIELDS(path_input)

  static const WagonDebugConfig& LoadFromResources() {
    return *FindAsset<WagonDebugConfig>("WagonGame/config");
  }
};

}  // namespace wagon
