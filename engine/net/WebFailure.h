#pragma once

#include <cstdint>

#include "libs/base/Enums.h"

namespace engine {

// Why a web request got no answer, or only a part of it.
ENUM(WebFailure, uint8_t, none,
     line,     // the connection broke, or the server did something odd: another try may help
     silence,  // nothing came for a long time
     disk)     // the device can't store it

}  // namespace engine
