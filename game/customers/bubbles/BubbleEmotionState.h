#pragma once

#include "libs/base/Enums.h"

namespace customers {

// What a bubble over a customer's head shows.
ENUM(BubbleEmotionState, uint8_t, Decor = 0, NoItem, CounterOccupied, CounterNoPath, Dialog, Like, Heart,
     Happy, Sad, ArcadeNoPath, StandNoPath, DecorNoPath, OutpostTradeFinished)

// The emotions that a customer shows only sometimes, each with its own probability.
ENUM(CustomerEmotionState, int32_t, Decor = 0, NoItem, CounterOccupied, Dialog, Like)

}  // namespace customers
