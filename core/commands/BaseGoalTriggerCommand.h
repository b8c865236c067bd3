#pragma once

#include "core/commands/Command.h"

namespace commands {

// Something that has happened in the game and may move goals: those of quests, of achievements, and the
// levels of all that gains experience. Triggers never leave the client, and the goals have moved when the
// dispatch returns.
//
//   _dispatcher.DispatchCommand(PlayerAddExpTrigger{.exp = 20});
struct IGoalTrigger {};

template <TextLiteral name>
struct BaseGoalTriggerCommand : Command<name>, IGoalTrigger {};

}  // namespace commands
