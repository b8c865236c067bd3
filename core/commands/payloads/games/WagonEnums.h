/*
 * Numbers the states of a wagon game and of a store offer, each from 0.
 */
#pragma once

#include "libs/base/Enums.h"

namespace payloads {

ENUM(WagonInstanceStatus, int32_t, pending = 0, battle, complete)

ENUM(WagonStoreStatus, int32_t, ready = 0, buyed)

}  // namespace payloads
