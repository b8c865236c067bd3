#pragma once

#include "libs/base/Enums.h"

namespace core {

// How long a listener of a TavrekEventWrapper stays. Session: until ClearAll is called. Persistent: until
// ClearAll(false) is called. SessionOneShot: until its first call, or until ClearAll is called.
ENUM(TavrekEventListenerStrategy, int32_t, Session = 0, Persistent, SessionOneShot)

}  // namespace core
