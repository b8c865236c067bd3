#pragma once

#include "core/commands/payloads/heroes/DungeonPayloads.h"

namespace demo {

class RuleContext;

// The name of the notes with a developer's probabilities (0 to 1): {run: {"luck": …, "break_gear": …}}.
inline constexpr const char* RiggedRuns = "riggedRuns";

// Plays the offered run with this team. Returns the run with all rewards and losses, and with the log that
// the client shows. The checks give the reagents that the preparation window promises; luck and countered
// hazards add to them.
payloads::RKDungeonRun PlayRun(RuleContext& context, payloads::RKDungeonRun offer,
                               const payloads::RKStartDungeonRunCommand& request);

}  // namespace demo
