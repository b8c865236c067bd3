/*
 * Numbers the states of a shell game upwards from win = 0, so active is 2.
 */
#pragma once

#include "libs/base/Enums.h"

namespace payloads {

ENUM(ShellGameStatus, int32_t, win = 0, lose, active, ended, retried)

}  // namespace payloads
