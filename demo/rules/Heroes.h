#pragma once

#include <cstdint>

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class RuleContext;

// Gives heroes and champions, as they were last reported, the levels that their experience has earned, and
// heroes the perk slots of their levels. Call it after a command with which the client has added experience:
//
//   turn.AfterNextReport(PromoteCharacters);
void PromoteCharacters(RuleContext& context);

// Gives a hero experience that only the town knows of, and the levels that follow from it. A hero who is gone
// gets none.
void GiveHeroExperience(RuleContext& context, uint32_t uid, int32_t value);

// Call it before a first sync: as many of the candidates (`HeroPreGenData`) join as the player has room for.
void FillHeroSlots(RuleContext& context, const Json& candidates);

}  // namespace demo
