#pragma once

#include "core/commands/Command.h"
#include "libs/base/Enums.h"

namespace scene {

// `modeUI` blurs the 3D scene behind a window.
ENUM(ImageEffectsMode, int32_t, mode3d = 0, modeUI)

struct RKSetPostEffectCommand : Command<"internal.effects.set_post_effect"> {
  ImageEffectsMode mode = ImageEffectsMode::mode3d;
};

}  // namespace scene
