#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace heroes {

// What a character is doing. `Lock`: a champion who hasn't been won over yet.
ENUM(CharacterState, int32_t, Ready = 0, Resting, InDungeon, Lock, InRunnerGame)

}  // namespace heroes
