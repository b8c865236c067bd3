#pragma once

#include "engine/assets/Assets.h"
#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Records.h"

namespace wagon {

// Whether a second tap on the next goal cuts the player's walk short.
ENUM(PathInputStrategy, int32_t, no_interruption = 0, interrupt_on_second_click)

struct WagonDebugConfig : SettingsAsset {
  PathInputStrategy path_input = PathInputStrategy::no_interruption;
  FIELDS(path_input)

  static const WagonDebugConfig& LoadFromResources() {
    return *FindAsset<WagonDebugConfig>("WagonGame/config");
  }
};

}  // namespace wagon
