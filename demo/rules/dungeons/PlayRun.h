#pragma once

#include "core/commands/payloads/heroes/DungeonPayloads.h"

namespace demo {

class RuleContext;

// The name of the notes with a developer's probabilities (0 to 1) for dungeon runs, by ident: {"7": {"luck":
// …, "break_gear": …}}.
inline constexpr const char* RiggedRuns = "riggedRuns";

// Plays the offered run with the team in `request`. Returns the run with all rewards and losses, and with the
// log that the client shows. Skill checks give the reagents that the preparation window promises. Luck and
// countered hazards give additional rewards.
payloads::RKDungeonRun PlayRun(RuleContext& context, payloads::RKDungeonRun offer,
                               const payloads::RKStartDungeonRunCommand& request);

}  // namespace demo
