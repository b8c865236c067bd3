#pragma once

#include "core/commands/payloads/heroes/DungeonPayloads.h"

namespace demo {

class RuleContext;

// The notes with the probabilities (0 to 1) that a developer has set: {run: {"luck": …, "break_gear": …}}.
inline constexpr const char* RiggedRuns = "riggedRuns";

// Plays the offered run with this team: returns all that it brings and costs, and the log that shows it. Its
// checks bring what the preparation window promises; luck and countered hazards add to that.
payloads::RKDungeonRun PlayRun(RuleContext& context, payloads::RKDungeonRun offer,
                               const payloads::RKStartDungeonRunCommand& request);

}  // namespace demo
