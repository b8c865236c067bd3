#pragma once

#include "libs/base/Enums.h"

namespace core {

// How long a listener stays. Session: until the listeners of the session are removed; Persistent: for good;
// SessionOneShot: for one call in the session.
ENUM(TavrekEventListenerStrategy, int32_t, Session = 0, Persistent, SessionOneShot)

}  // namespace core
