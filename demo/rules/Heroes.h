#pragma once

#include <cstdint>

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class Turn;

// Gives heroes and champions, as they were last reported, the levels that their experience has earned, and
// heroes the perk slots of their levels. Call it after a command with which the client has added experience:
//
//   turn.AfterNextReport(PromoteCharacters);
void PromoteCharacters(Turn& turn);

// Gives a hero experience that only the town knows of, and the levels that follow from it. A hero who is gone
// gets none.
void GiveHeroExperience(Turn& turn, uint32_t uid, int32_t value);

// Call it before a first sync: as many of the candidates (`HeroPreGenData`) join as the player has room for.
void FillHeroSlots(Turn& turn, const Json& candidates);

}  // namespace demo
