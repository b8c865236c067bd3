#pragma once

#include "core/commands/payloads/heroes/DungeonPayloads.h"

namespace demo {

class Turn;

// The notes with the chances, from 0 to 1, that a developer has set: {run: {"luck": …, "break_gear": …}}.
inline constexpr const char* RiggedRuns = "riggedRuns";

// What becomes of an offer with this team: all that the run brings and costs, and the log that tells it. The
// finds at its checks are those that the preparation promises; luck and countered hazards add to them.
payloads::RKDungeonRun PlayRun(Turn& turn, payloads::RKDungeonRun offer,
                               const payloads::RKStartDungeonRunCommand& request);

}  // namespace demo
