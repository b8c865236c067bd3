#pragma once

#include "libs/base/Enums.h"

namespace core {

// The volume setting for a group of sounds.
ENUM(AudioGroupType, int32_t, Music, Sound)

}  // namespace core
