#pragma once

#include "libs/base/Enums.h"

namespace core {

// How long a listener of a TavrekEventWrapper stays. Session: until ClearAll. Persistent: until
// ClearAll(false). SessionOneShot: until its first call or ClearAll.
ENUM(TavrekEventListenerStrategy, int32_t, Session = 0, Persistent, SessionOneShot)

}  // namespace core
