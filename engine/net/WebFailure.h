#pragma once

#include <cstdint>

#include "libs/base/Enums.h"

namespace engine {

// Why a web request got no answer, or only a part of it.
ENUM(WebFailure, uint8_t, none,
     line,     // a lost connection, or any failure that isn't listed here
     silence,  // too little came for a long time, or the time limit was exceeded
     disk)     // the answer can't be written to its file

}  // namespace engine
