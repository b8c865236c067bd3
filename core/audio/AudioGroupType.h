#pragma once

#include "libs/base/Enums.h"

namespace core {

// Which of the player's two volume settings applies to a group of sounds.
ENUM(AudioGroupType, int32_t, Music, Sound)

}  // namespace core
