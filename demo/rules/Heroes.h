#pragma once

#include <cstdint>

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class Turn;

// Gives heroes and champions, as they were last reported, the levels that their experience has earned, and
// heroes the perk slots of their levels. For after a command with which the client has added experience:
//
//   turn.AfterNextReport(PromoteCharacters);
void PromoteCharacters(Turn& turn);

// Experience that only the town knows of, and the levels that come of it. One who is gone gets none.
void GiveHeroExperience(Turn& turn, uint32_t uid, int32_t value);

// Before a first sync: of these (`HeroPreGenData`) as many join as the player has room for.
void FillHeroSlots(Turn& turn, const Json& candidates);

}  // namespace demo
