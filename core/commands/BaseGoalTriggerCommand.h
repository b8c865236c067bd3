#pragma once

#include "core/commands/Command.h"

namespace commands {

// An event in the game that may bring the player closer to a goal, such as the goal of a quest or the next
// level of a hero. Triggers aren't sent to the server. DispatchCommand updates the goals before it returns:
//
//   _dispatcher.DispatchCommand(PlayerAddExpTrigger{.exp = 20});
struct IGoalTrigger {};

template <TextLiteral name>
struct BaseGoalTriggerCommand : Command<name>, IGoalTrigger {};

}  // namespace commands
