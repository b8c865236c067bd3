/*
 * Numbered states for craft slots and blueprints.
 */
#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// Counts from 1, so the default status 0 of an RKCraftSlot matches none of these names.
ENUM(CraftStatus, int32_t, free = 1, work, complete)

ENUM(BluePrintStatus, int32_t, Locked = 0, Unlocked, Purchased, Hidden, Preview)

}  // namespace payloads
