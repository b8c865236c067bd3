#pragma once

#include <cstdint>

#include "libs/base/Json.h"
#include "libs/base/Namespaces.h"

namespace demo {

class RuleContext;

// Gives heroes and champions the levels that their reported experience has earned. Heroes also get the perk
// slots of these levels. Call it after a command for which the client has added experience:
//
//   context.AfterNextReport(PromoteCharacters);
void PromoteCharacters(RuleContext& context);

// Gives a hero experience that the client hasn't added itself, and the levels that he earns by it. Does
// nothing if the player no longer has the hero.
void GiveHeroExperience(RuleContext& context, uint32_t uid, int32_t value);

// Makes heroes of the candidates (`HeroPreGenData`), as many as the player has room for. Call it before a
// first sync.
void FillHeroSlots(RuleContext& context, const Json& candidates);

}  // namespace demo
