#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace heroes {

// What a character is doing. `Lock`: the player hasn't unlocked this champion yet.
ENUM(CharacterState, int32_t, Ready = 0, Resting, InDungeon, Lock, InRunnerGame)

}  // namespace heroes
