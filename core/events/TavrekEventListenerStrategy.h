#pragma once

#include "libs/base/Enums.h"

namespace core {

// How long a listener stays: until its owner drops the listeners of a session, for good, or for one call in a
// session.
ENUM(TavrekEventListenerStrategy, int32_t, Session = 0, Persistent, SessionOneShot)

}  // namespace core
