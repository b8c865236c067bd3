#pragma once

#include "core/commands/Command.h"
#include "libs/base/Enums.h"

namespace scene {

// `mode3d` shows the 3D scene as it is, `modeUI` blurs it behind a window.
ENUM(ImageEffectsMode, int32_t, mode3d = 0, modeUI)

struct RKSetPostEffectCommand : Command<"internal.effects.set_post_effect"> {
  ImageEffectsMode mode = ImageEffectsMode::mode3d;
};

}  // namespace scene
